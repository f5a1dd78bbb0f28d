#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Enums.h"
#include "engine/scene/Component.h"
#include "game/framework/TotalItemData.h"

#include <string>
#include <utility>

ENUM(EVibatorType, VeryShort = 0, Short, Medium, Heavy, Success, Failure)

// Small things that every feature needs.
class AnviloUtility {
public:
    // Calls what somebody else gave us. Nothing there: nothing happens. An exception is logged and goes no further;
    // then the answer is false.
    template <class Callback, class... Arguments>
    static bool InvokeSafely(Callback&& callback, Arguments&&... arguments)
    {
        if constexpr (std::is_constructible_v<bool, Callback&>)
            if (!static_cast<bool>(callback))
                return true;
        try {
            callback(std::forward<Arguments>(arguments)...);
            return true;
        } catch (...) {
            ReportException();
            return false;
        }
    }

    // The stable name of a component's class: what forms and saved keys are called by.
    static const std::string& GetTypeName(const Component* component);

    static void PlayerVibrator(EVibatorType type); // unless the player turned it off

    // The names of items' pictures.
    static std::string GetRewardSpriteKey(const TotalItemData& item, int num);
    static std::string GetItemSpriteKey(TotalItemType type);
    static inline std::function<std::string()> MergeThemeName; // set by the merge event; empty for its usual theme

private:
    static void ReportException();
};
