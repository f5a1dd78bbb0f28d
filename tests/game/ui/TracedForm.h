#pragma once

#include "game/ui/UIForm.h"

#include <functional>

// Writes down each hook that it is called by. What a test puts into Now runs within the hook of that name.
class TracedForm : public UIForm {
public:
    static inline std::string trace;
    static inline std::map<std::string, std::function<void()>> Now;
    static inline bool isReady = true;

    static std::string Trace() { return std::exchange(trace, {}); }
    static void Note(const std::string& hook)
    {
        trace += (trace.empty() ? "" : " ") + hook;
        if (auto found = Now.find(hook); found != Now.end())
            std::exchange(found->second, [] {})();
    }

    bool CheckInitComplete() override { return isReady; }
    void OnInit(const Value& userData) override
    {
        Note("Init");
    }
    void OnShowInit(UIFormAction action, const Value& userData) override
    {
        Note("ShowInit");
        UIForm::OnShowInit(std::move(action), userData);
    }
    void OnShow(UIFormAction action, const Value& userData) override
    {
        Note("Show");
        UIForm::OnShow(std::move(action), userData);
    }
    void OnHide(Action action, const Value& userData) override
    {
        Note("Hide");
        UIForm::OnHide(std::move(action), userData);
    }
#define TRACED(Hook)                                                                                                   \
    void On##Hook() override                                                                                           \
    {                                                                                                                  \
        Note(#Hook);                                                                                                   \
        UIForm::On##Hook();                                                                                            \
    }
    TRACED(Reset)
    TRACED(Pause)
    TRACED(Resume)
    TRACED(Cover)
    TRACED(Reveal)
    TRACED(Close)
    TRACED(Release)
#undef TRACED

    FIELDS(TracedForm, UIForm)
};
