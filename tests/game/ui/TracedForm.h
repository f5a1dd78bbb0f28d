/*
 * A form that records the order in which the UI calls its hooks and lets a test step in from
 * within them. Its state is static and so shared by all instances, which means that whatever a
 * test sets stays until it is changed.
 */
#pragma once

#include "game/ui/UIForm.h"

#include <functional>

// Writes down each hook that it is called by. What a test puts into Now runs within the hook of that name.
class TracedForm : public UIForm {
public:
    static inline std::string trace;
    static inline std::map<std::string, std::function<void()>> Now;
    static inline bool isReady = true;

    // Reading the trace also empties it, so the next call returns just what came since.
    static std::string Trace() { return std::exchange(trace, {}); }
    static void Note(const std::string& hook)
    {
        trace += (trace.empty() ? "" : " ") + hook;
        if (auto found = Now.find(hook); found != Now.end())
            std::exchange(found->second, [] {})();
    }

    bool CheckInitComplete() override
    {
        // Check and Update are polled, so they stay out of the trace, and their actions run at
        // each call until the test removes them.
        if (auto found = Now.find("Check"); found != Now.end())
            found->second();
        return isReady;
    }
    void OnUpdate(float, float) override
    {
        if (auto found = Now.find("Update"); found != Now.end())
            found->second();
    }
    void OnInit(const Value&) override { Note("Init"); }
    void OnShowInit() override { Note("ShowInit"); }
    void OnShow() override { Note("Show"); }
    void OnPause() override { Note("Pause"); }
    void OnResume() override { Note("Resume"); }
    void OnCover() override { Note("Cover"); }
    void OnReveal() override { Note("Reveal"); }
    void OnRefocus() override { Note("Refocus"); }
    void OnClose() override
    {
        // Noted before the base class acts, so hooks that closing sets off come later in the
        // trace.
        Note("Close");
        UIForm::OnClose();
    }
    void OnReset() override { Note("Reset"); }
    void OnHide() override { Note("Hide"); }
    void OnRelease() override { Note("Release"); }

    FIELDS(TracedForm, UIForm)
};
