#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Value.h"
#include "game/ui/Borrower.h"
#include "game/ui/OnceAction.h"
#include "game/ui/UIFormType.h"

#include <functional>
#include <string>
#include <vector>

class UIEntryAnimator;
class UIGroup;

using UIFormAction = std::function<void(class UIForm& form)>;

// The base of every screen, popup and overlay. A form overrides the hooks it needs and has nothing to hand on to
// UIForm, PopupMenuForm, CenterForm or SimpleForm: what all forms do is done around the hooks.
//
//     OnInit → OnShowInit → OnResume → OnShow → (OnUpdate …, OnCover/OnReveal, OnPause/OnResume) →
//     OnReset → OnHide → OnRelease, and again from OnInit when it is shown next.
//
// Whenever it is hidden, it gives back what it has borrowed, and its widgets go to rest. Forms placed inside a form
// live with it.
class UIForm : public Borrower {
public:
    // --- Hooks
    virtual void OnInit(const Value& userData) {}     // each time it is about to be shown, with what it is opened with
    virtual bool CheckInitComplete() { return true; } // false: not shown yet; asked again every frame
    virtual void OnShowInit() {}                      // just before it is seen
    virtual void OnShow() {}                          // it is seen; again when a newer form over it has gone
    virtual void OnUpdate(float elapseSeconds, float realElapseSeconds) {}
    virtual void OnPause() {}
    virtual void OnResume() {}
    virtual void OnCover() {} // by a newer form of its layer
    virtual void OnReveal() {}
    virtual void OnRefocus() {} // the language has changed: what code wrote is to be written anew
    virtual void OnClose();     // the player wants to leave it, by a close button or the back key; hides it
    virtual void OnReset() {}
    virtual void OnHide() {}
    virtual void OnRelease() {}
    virtual void OnDepthChanged(int uiGroupDepth, int depthInUIGroup) {}
    virtual bool IsAutoRelease() const { return true; } // a hidden one may be destroyed after a while
    virtual bool PropagateToChildrenLifecycle() const { return true; }

    // What follows when it has gone. Whoever opened it says so.
    OnceAction onHideCompleteAction;
    void SetHideAction(Action action) { processFinishAction = std::move(action); } // the same, for a step of a queue
    // Another form takes its place: an invitation leads into its event. Who waits for this one waits for that one.
    void GoOnTo(const std::string& form, const Value& userData = {});

    // --- Facts
    const std::string& UIFormName() const { return uiFormName; }
    int SerialId() const { return serial; }
    UIGroup* Group() const;
    int DepthInUIGroup() const { return depth; }
    UIFormType GetUIType() const { return UIType; }
    bool IsAvailable() const { return isAvailable; } // is shown and may take input
    bool IsGuideForm() const { return IsGuide; }

    // --- Its entry animation
    UIEntryAnimator* EntryAnimator() const;
    UIEntryAnimator& EnsureEntryAnimator();
    virtual bool UseEntryAnim() const { return true; }
    virtual bool PlayEntry(Action onFinished);
    void CompleteEntry();
    static void CompleteEntriesBefore(const UIForm* incoming); // one that comes does not wait for those before it

protected:
    void WhenCreated() override;
    void Adopt(UIForm& child) { childUIForms.emplace_back(&child); } // one that came later; it lives with this one

    // --- The manners of a family of forms, such as the popups. A single form needs none of these.
    virtual void Appear() {}
    virtual void Disappear() {}
    virtual void GoBelow() {} // a newer form of its layer
    virtual void ComeBack() {}
    void ShowInit();
    void Show(const UIFormAction& showSuccessAction = nullptr);
    void Reset();
    void Hide();

    UIFormType UIType = UIFormType::CenterUI;
    bool IsGuide = false; // a step of a tutorial: comes without an entry, and ends those of others
    bool isAvailable = false;

private:
    friend class UIManager;
    friend class UIGroup;

    // --- Led by the UI manager and the group
    void Join(UIGroup& group, const std::string& name);
    void Init(UIGroup* group, Action completeAction, const Value& userData);
    void TryCompletePendingInit();
    void Update(float elapseSeconds, float realElapseSeconds);
    void Pause();
    void Resume();
    void Cover();
    void Reveal();
    void Refocus();
    void ChangeDepth(int uiGroupDepth, int depthInUIGroup);
    void Release();
    void TellQueue(); // that its step is over

    bool CheckInitCompleteByTry();
    void InitChildren(Action finishAction);
    void RestWidgets();
    void TryPlayEntry();
    template <class Hook> bool Tell(Hook hook);
    template <class Call> void ForChildren(Call call);

    std::string uiFormName;
    int serial = 0;
    Ref<UIGroup> uiGroup;
    int depth = 0;
    Value openedWith;
    bool isInUse = false;   // from its init to its release
    bool isGoingOn = false; // stays as it is until the next form is there
    bool startInitProcess = false;
    int failedChecks = 0; // whether the init is complete
    Action initCompleteAction;
    Action processFinishAction;
    std::vector<Ref<UIForm>> childUIForms;
    bool entryPending = false;

    FIELDS(UIForm, Borrower, UIType, IsGuide)
};

// Makes a form known by its name: layouts may use it, and the UI manager opens it.
#define FORM(Class) COMPONENT(Class)
