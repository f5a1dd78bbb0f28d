#pragma once

#include <functional>
#include <string>

class UIForm;

// Lets features veto the reuse of a form that is kept: a form that was made for another skin must be made anew. They
// register at start-up.
class UIFormCacheReusePolicies {
public:
    struct Registration {
        std::function<bool(const std::string& name, const UIForm& form)> ShouldDiscardCachedFormBeforeReuse;
        std::function<void(const std::string& name)> OnFormCreated;
        std::function<void(const std::string& name)> OnFormRemovedFromManager;
        std::function<void()> OnUIManagerShutdown;
    };

    static void Register(Registration registration);
    static void ClearForDomainReload();
    static bool ShouldDiscardCachedForm(const std::string& name, const UIForm* form);
    static void NotifyFormCreated(const std::string& name);
    static void NotifyFormRemovedFromManager(const std::string& name);
    static void NotifyUIManagerShutdown();
};
