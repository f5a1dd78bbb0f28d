/*
 * Leads a form and the forms inside it through their life: Init, ShowInit, Show, Update, then
 * Hide, Reset and Release. A step runs the form's own hook and then passes to the children through
 * ForChildren. isInUse spans Init to Release, isAvailable spans Show to Hide, and startInitProcess
 * is set while Init still waits for CheckInitComplete. A form in a group has uiGroup, a nested one
 * has none, and several methods tell them apart by that. The list of playing entries is shared by
 * all forms.
 */
#include "game/ui/UIForm.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/FormWidget.h"
#include "game/framework/Log.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIEntryAnimator.h"
#include "game/ui/UIGroup.h"

FORM(UIForm)

namespace {

PerGame<std::vector<Ref<UIForm>>> playingEntries; // of all forms, in the order in which they began

void ForgetEntry(const UIForm* form)
{
    // Sweeps out forms that have been destroyed as well.
    std::erase_if(*playingEntries, [form](const Ref<UIForm>& playing) { return !playing || playing == form; });
}

} // namespace

void UIForm::WhenCreated()
{
    // The search also finds this form itself, which must not become its own child.
    for (UIForm* form : GetAllBelow<UIForm>()) {
        if (&form->ThisObject() != &ThisObject())
            childUIForms.push_back(form);
        else if (form != this) // each would be the other's child
            Log::Error("{0} and {1} are one object: derive the one from the other", Type().info().name,
                       form->Type().info().name);
    }
}

UIGroup* UIForm::Group() const
{
    return uiGroup.Get();
}

void UIForm::Join(UIGroup& group, const std::string& name)
{
    SetParent(&group, false);
    uiGroup = group;
    uiFormName = name;
}

// A hook that throws is logged under the form's name and harms nobody else.
template <class Hook> bool UIForm::Tell(Hook hook)
{
    return Guarded(Type().info().name, hook);
}

template <class Call> void UIForm::ForChildren(Call call)
{
    if (!PropagateToChildrenLifecycle())
        return;
    // An index stays good when the vector grows, an iterator would not. Children added during the
    // pass are left for the next one, and Update begins them then.
    const size_t count = childUIForms.size();
    for (size_t i = 0; i < count; ++i) // more may come meanwhile, as buttons of the map do
        if (const Ref<UIForm> child = childUIForms[i])
            call(*child);
}

// --- Beginning

void UIForm::Init(UIGroup* group, Action completeAction, const Value& userData)
{
    if (isInUse) { // it was prepared before, or begins again
        Reset();
        Release();
    }
    // Set only after the Release above, which would otherwise clear isInUse and stop what begins
    // here.
    uiGroup = group;
    depth = 0;
    openedWith = userData;
    isInUse = true;
    isGoingOn = false;
    OnInit(openedWith);
    // The check starts once the children have had their Init. It is tried at once, and if it is
    // not complete, Update tries again on each call.
    InitChildren([this, completeAction = std::move(completeAction)] {
        initCompleteAction = completeAction;
        startInitProcess = true;
        failedChecks = 0;
        TryCompletePendingInit();
    });
}

// One a frame, and none any more once the form has been hidden.
void UIForm::InitChildren(Action finishAction)
{
    // Without children the action runs within this very call, so Init can be complete when it
    // returns.
    if (childUIForms.empty())
        return finishAction();
    std::vector<Action> inits;
    for (const Ref<UIForm>& child : childUIForms)
        inits.push_back(UntilGivenBack([child] {
            // The null group marks the child as nested: it keeps its sibling index, plays no entry
            // as a form of its own, and passes OnClose outwards.
            if (child)
                child->Init(nullptr, nullptr, Value());
        }));
    GameManager::Task().DelayWaitForAction(std::move(inits), UntilGivenBack(std::move(finishAction)));
}

void UIForm::TryCompletePendingInit()
{
    if (!startInitProcess || !CheckInitCompleteByTry())
        return;
    // The flag and the action are both taken away before the call, so it happens once even if the
    // action leads back here.
    startInitProcess = false;
    AnviloUtility::InvokeSafely(std::exchange(initCompleteAction, nullptr));
}

// Something may not be there yet. What is still missing after seconds will never be.
bool UIForm::CheckInitCompleteByTry()
{
    constexpr int MostFailures = 300;
    try {
        // Returning false only means not yet, and is not counted. Only exceptions are: the first
        // is logged, and the 300th, after about 5 seconds at 60 tries a second, hides the form if
        // it is in a group.
        return CheckInitComplete();
    } catch (const std::exception& error) {
        if (failedChecks++ == 0)
            Log::Error("CheckInitCompleteByTry:" + std::string(error.what()) + " in " + Type().info().name);
        if (failedChecks == MostFailures && uiGroup)
            GameManager::UI().HideUIForm(this);
        return false;
    }
}

void UIForm::ShowInit()
{
    // Before entryPending is set, because CompleteEntry clears it.
    CompleteEntry();
    OnShowInit();
    entryPending = true;
    ForChildren([](UIForm& child) { child.Tell([&child] { child.ShowInit(); }); });
}

void UIForm::Show(const UIFormAction& showSuccessAction)
{
    // Set before the action is called, so that a Hide from inside it can be noticed afterwards.
    isAvailable = true;
    Appear();
    AnviloUtility::InvokeSafely(showSuccessAction, *this);
    if (!isAvailable)
        return; // it was hidden at once
    TryPlayEntry();
    Tell([this] { OnShow(); });
    ForChildren([](UIForm& child) { child.Show(); });
}

// --- While it is shown

void UIForm::Update(float elapseSeconds, float realElapseSeconds)
{
    TryCompletePendingInit();
    // A form that is about to give way to the next gets no more OnUpdate, while its children still
    // do.
    if (!isGoingOn)
        Tell([=, this] { OnUpdate(elapseSeconds, realElapseSeconds); });
    ForChildren([=, this](UIForm& child) {
        if ((isAvailable || startInitProcess) && !child.isInUse) { // it has come later
            child.Init(nullptr, nullptr, Value());
            if (isAvailable)
                child.Show();
        }
        child.Update(elapseSeconds, realElapseSeconds);
    });
}

void UIForm::Pause()
{
    Tell([this] { OnPause(); });
    ForChildren([](UIForm& child) { child.Pause(); });
}

void UIForm::Resume()
{
    Tell([this] { OnResume(); });
    ForChildren([](UIForm& child) { child.Resume(); });
}

void UIForm::Cover()
{
    // The form has already gone below when OnCover is told; Reveal likewise brings it back before
    // OnReveal.
    GoBelow();
    Tell([this] { OnCover(); });
    ForChildren([](UIForm& child) { child.Cover(); });
}

void UIForm::Reveal()
{
    ComeBack();
    Tell([this] { OnReveal(); });
    ForChildren([](UIForm& child) { child.Reveal(); });
}

void UIForm::Refocus()
{
    Tell([this] { OnRefocus(); });
    ForChildren([](UIForm& child) { child.Refocus(); });
}

void UIForm::ChangeDepth(int uiGroupDepth, int depthInUIGroup)
{
    depth = depthInUIGroup;
    if (uiGroup) // one inside another form keeps its place there
        SetSiblingIndex(depthInUIGroup);
    Tell([=, this] { OnDepthChanged(uiGroupDepth, depthInUIGroup); });
    ForChildren([=](UIForm& child) { child.ChangeDepth(uiGroupDepth, depthInUIGroup); });
}

// One inside another form closes that one.
void UIForm::OnClose()
{
    if (uiGroup)
        GameManager::UI().HideUIForm(this);
    else if (UIForm* outer = Parent() ? Parent()->GetAbove<UIForm>() : nullptr)
        outer->OnClose();
}

// --- Going. One that was closed while it still loaded has never begun, and is told nothing

void UIForm::Reset()
{
    CompleteEntry();
    // Drops an Init that is still waiting: Update tries it no more, and its action is not called.
    initCompleteAction = nullptr;
    startInitProcess = false;
    if (isInUse)
        Tell([this] { OnReset(); });
    ForChildren([](UIForm& child) { child.Reset(); });
}

void UIForm::Hide()
{
    CompleteEntry();
    // Cleared before the hook and the actions that follow, so that a Show still under way stops
    // after its callback.
    isAvailable = false;
    if (isInUse)
        Tell([this] { OnHide(); });
    // Runs for a form that has never begun too, since it has to leave the screen all the same.
    Disappear();
    ForChildren([](UIForm& child) { child.Hide(); });
}

void UIForm::Release()
{
    if (isInUse)
        Tell([this] { OnRelease(); });
    ForChildren([](UIForm& child) { child.Release(); });
    RestWidgets();
    GiveBack();
    StopRoutines(); // who begins again at once is not led by what was under way
    // Cleared last, because the OnRelease above depends on it. A second Release tells the form
    // itself nothing.
    isInUse = false;
}

void UIForm::RestWidgets()
{
    for (FormWidget* widget : GetAllBelow<FormWidget>(true))
        Tell([widget] { widget->Rest(); });
}

// Replaces this form by another and hands on what was to follow it. If A has End as its hide
// action and goes on to B, End runs when B has gone, not when A has. If B does not come, A is
// hidden and End runs at once. A second call is ignored.
void UIForm::GoOnTo(const std::string& form, const Value& userData)
{
    if (std::exchange(isGoingOn, true))
        return;
    // Taken off this form before it is hidden, or hiding it would set them off too early.
    OnceAction after = std::exchange(onHideCompleteAction, {});
    const Action step = std::exchange(processFinishAction, nullptr);
    // Only when it is known whether the next one comes: the map would flash up between them.
    const Action leave = UntilGivenBack([this] { GameManager::UI().HideUIForm(this); });
    GameManager::UI().ShowUIForm(
        form,
        [after, step, leave](UIForm& next) {
            // Handed over before leave, so the next form already holds them when this one goes.
            next.onHideCompleteAction += after;
            next.SetHideAction(step);
            leave();
        },
        [after, step, leave]() mutable {
            // The same order as in a usual end: the form goes first, then what was to follow.
            // Calling after empties it, hence the mutable lambda.
            leave();
            after();
            AnviloUtility::InvokeSafely(step);
        },
        userData);
}

void UIForm::TellQueue()
{
    // Moved out before it runs, so a second call finds nothing to do. Only a failure puts it back,
    // for another try.
    Action action = std::exchange(processFinishAction, nullptr);
    try {
        if (action)
            action();
    } catch (const std::exception& error) {
        Log::Error("OnRelease:" + std::string(error.what()));
        processFinishAction = std::move(action); // the queue still waits for it
    }
}

// --- Its entry animation

UIEntryAnimator* UIForm::EntryAnimator() const
{
    return Get<UIEntryAnimator>();
}

UIEntryAnimator& UIForm::EnsureEntryAnimator()
{
    return GetOrAdd<UIEntryAnimator>();
}

bool UIForm::PlayEntry(Action onFinished)
{
    UIEntryAnimator* animator = EntryAnimator();
    return animator && animator->Play({}, std::move(onFinished), true);
}

void UIForm::TryPlayEntry()
{
    // entryPending is used up even if another test fails. A Show without a new ShowInit, as when a
    // covered popup comes back, therefore plays no entry.
    if (!std::exchange(entryPending, false) || !uiGroup || IsGuide || !UseEntryAnim() || !IsRunning())
        return;
    // Listed only when something really plays, and not twice. The finish action takes it off the
    // list again.
    if (PlayEntry(WhileAlive(this, [this] { ForgetEntry(this); })) &&
        std::ranges::find(*playingEntries, Ref<UIForm>(this)) == playingEntries->end())
        playingEntries->push_back(this);
}

void UIForm::CompleteEntry()
{
    // An entry that has not begun yet is given up as well.
    entryPending = false;
    if (UIEntryAnimator* animator = EntryAnimator())
        animator->Complete();
    ForgetEntry(this);
}

// Brings running entries to their end when another form comes in. A guide ends those of all other
// forms; any other form ends only those of its own UIType, so an incoming popup leaves the entry
// of a form of another type running.
void UIForm::CompleteEntriesBefore(const UIForm* incoming)
{
    if (!incoming)
        return;
    bool isGuide = incoming->IsGuide || incoming->UIType == UIFormType::GuideUI;
    // A copy, because CompleteEntry erases from the shared list during the loop. The latest to
    // begin is completed first.
    const std::vector<Ref<UIForm>> entries(playingEntries->rbegin(), playingEntries->rend());
    for (const Ref<UIForm>& playing : entries)
        if (playing && playing != incoming && (isGuide || playing->UIType == incoming->UIType))
            playing->CompleteEntry();
}
