#pragma once

#include "engine/core/Registry.h"

#include <functional>
#include <string>

class UIForm;

// Lets features veto the reuse of a form that is kept: a form that was made for another skin must be made anew.
class UIFormCacheReusePolicies {
public:
    struct Policy {
        std::function<bool(const std::string& name, const UIForm& form)> ShouldDiscardCachedFormBeforeReuse;
        std::function<void(const std::string& name)> OnFormCreated;
        std::function<void(const std::string& name)> OnFormRemovedFromManager;
        std::function<void()> OnUIManagerShutdown;
    };

    static inline Registry<Policy> Policies;

    static bool ShouldDiscardCachedForm(const std::string& name, const UIForm* form);
    static void NotifyFormCreated(const std::string& name);
    static void NotifyFormRemovedFromManager(const std::string& name);
    static void NotifyUIManagerShutdown();
};
