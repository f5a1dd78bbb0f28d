#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Delegate.h"
#include "engine/core/Enums.h"
#include "engine/core/Question.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/TotalItemData.h"

#include <functional>
#include <stdexcept>
#include <string>
#include <utility>
#include <vector>

class Button;
class Toggle;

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

    // A click that is heard and felt, in place of all that the button did before.
    static void SetBtnEvent(Button& button, Action callBack);
    // Buttons that are initialised know themselves how a tap on them is answered.
    template <class OwnButton>
    requires requires(OwnButton& button, Action action) { button.OnInit(action); }
    static void SetBtnEvent(OwnButton& button, Action callBack) { button.OnInit(std::move(callBack)); }
    static void SetBtnEvent(Toggle& toggle, const Delegate<void(bool)>& callBack); // in place of all before

    // Tells a child of a list what to show.
    template <class T> using GridBinder = std::function<void(int index, T& component)>;

    // Makes a parent show that many children, copies of its first; those it has too many are hidden.
    template <class T> static void FillGameObjectWithFirstChild(Placed& parent, int count, const GridBinder<T>& binder)
    {
        ShowChildren(parent, count);
        for (int i = 0; i < count; ++i)
            Bind(binder, i, parent.Child(i));
    }
    // The same with a sample from elsewhere, or from the layout of that name.
    template <class T>
    static void AddChild(Placed& parent, const Placed& sample, int count, const GridBinder<T>& binder)
    {
        while (std::ssize(parent.Children()) < count)
            LayAtOrigin(sample.Clone(&parent));
        FillGameObjectWithFirstChild(parent, count, binder);
    }
    template <class T>
    static void AddChild(Placed& parent, const std::string& sampleName, int count, const GridBinder<T>& binder)
    {
        while (std::ssize(parent.Children()) < count)
            AddFromLayout(sampleName, parent);
        FillGameObjectWithFirstChild(parent, count, binder);
    }
    // The same for long lists, a batch each frame for as long as the runner lives.
    template <class T>
    static RunningRoutine FillGameObjectWithFirstChildByBatch(Component& runner, Placed& parent, int count,
                                                              int batchSize, GridBinder<T> binder,
                                                              Action onComplete = nullptr)
    {
        return runner.Start(FillByBatch<T>(parent.ThisObject(), count, std::max(batchSize, 1), std::move(binder),
                                           std::move(onComplete)));
    }
    static void SetChildActive(Placed& parent, bool isActive, std::string_view exclusiveName); // those named so: not
    static void SetChildActive(Placed& parent, bool isActive, const Placed& exclusive);
    static void DestroyAllChild(Placed& parent); // hidden ones stay

    static std::string GetSpriteKey(const std::string& spriteKey, const std::string& atlasName);
    static std::string GetAltasSpriteName(const std::string& spriteName, const std::string& atlasName);
    static std::vector<Vec3> GetAveragePosition(Vec3 centerPos, Vec3 deltaPos, int count); // a row about the centre
    static std::string DeviceUniqueIdentifier();
    static double GetSystemMemory() { return 0; } // as reports of income carry it; SystemInfoManager knows the real one
    static int GetDay(DateTime datetime);         // whole days since 1970, by the digits of the date

    // The stable name of a component's class: what forms and saved keys are called by.
    static const std::string& GetTypeName(const Component* component);

    static void PlayerVibrator(EVibatorType type); // unless the player turned it off

    // The names of items' pictures.
    static std::string GetRewardSpriteKey(const TotalItemData& item, int num);
    static std::string GetItemSpriteKey(TotalItemType type);
    static std::string GetCoinSpriteKey(int coinNum);                        // the more coins, the larger the heap
    static inline Question<std::string()> MergeThemeName{[] { return ""; }}; // of the merge event; empty: its usual one

private:
    template <class T> static void Bind(const GridBinder<T>& binder, int index, SceneObject& child)
    {
        T* component = child.Get<T>();
        if (!component)
            throw std::invalid_argument("sample component is null");
        if (binder)
            binder(index, *component);
    }
    template <class T>
    static Routine FillByBatch(Ref<SceneObject> parent, int count, int batchSize, GridBinder<T> binder,
                               Action onComplete)
    {
        for (int i = 0; i < std::max(count, static_cast<int>(parent->Children().size())); ++i) {
            if (i < count)
                Bind(binder, i, ShowChild(*parent, i));
            else
                parent->Child(i).SetActive(false);
            if ((i + 1) % batchSize == 0)
                co_await NextFrame();
        }
        InvokeSafely(onComplete);
    }
    static void AddFromLayout(const std::string& name, const Placed& parent);
    static void LayAtOrigin(SceneObject& child);
    static SceneObject& ShowChild(Placed& parent, int index); // a copy of the first when there is none
    static void ShowChildren(Placed& parent, int count);
    static void ReportException();
};
