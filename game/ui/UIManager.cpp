/*
 * Leads a form from its name to the screen and away again. A wish to show it becomes a numbered
 * entry in showings; the form is then taken from the index or loaded, initialised, prepared and
 * put on top of its group. These steps may lie frames apart, so they ask again whether their
 * number still stands: a hide or a newer wish takes it away. Hiding runs the closing hooks and, if
 * the form may be released, puts it into the recycle queue, from which a new wish can fetch it
 * back. The helper and the groups must be set before forms are opened.
 */
#include "game/ui/UIManager.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/ui/BackKeyHandler.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/InterfaceLoadProfiler.h"
#include "game/ui/UIFormCacheReusePolicies.h"

MODULE(UIManager)

namespace {

using Profiler = InterfaceLoadProfiler;

// Unlike LogUIRecycleStatic, this does not ask EnableUIRecycleLog.
void WarnOfRecycling(const std::string& message)
{
    Log::Warning("[UIRecycle] " + message);
}

} // namespace

void UIManager::LogUIRecycleStatic(const std::string& message)
{
    if (EnableUIRecycleLog)
        Log::Debug("[UIRecycle] " + message);
}

void UIManager::SetUIFormHelper(std::unique_ptr<IUIFormHelper> helper)
{
    if (!helper)
        throw std::invalid_argument("UI form helper is invalid.");
    uiFormHelper = std::move(helper);
}

// --- Groups

UIGroup* UIManager::GetUIGroup(const std::string& name) const
{
    if (name.empty())
        throw std::invalid_argument("UI group name is invalid.");
    // Null may also mean that the name is known but its group has been destroyed.
    for (const NamedGroup& named : uiGroups)
        if (named.name == name)
            return named.group.Get();
    return nullptr;
}

std::vector<UIGroup*> UIManager::GetAllUIGroups() const
{
    std::vector<UIGroup*> groups;
    for (const auto& [name, group] : uiGroups)
        if (group)
            groups.push_back(group.Get());
    return groups;
}

// The first group of a name stays; a second one with that name is turned away, as a lookup by name
// could not reach it.
bool UIManager::AddUIGroup(UIGroup& group)
{
    std::string name(group.GroupName());
    for (const NamedGroup& named : uiGroups)
        if (named.name == name)
            return false;
    uiGroups.push_back({std::move(name), group});
    return true;
}

// Asks the newest form alone: if that one is inactive, the answer is false whatever lies below it.
bool UIManager::IsHasFormInGroup(const std::string& groupName) const
{
    UIGroup* group = GetUIGroup(groupName);
    UIForm* top = group ? group->CurrentUIForm() : nullptr;
    return top && top->IsActiveInTree();
}

void UIManager::OnInit()
{
    for (UIGroup* group : GetAllUIGroups())
        group->RefocusAllLoadedUIForms();
}

// --- The index of forms

UIForm* UIManager::GetUIForm(const std::string& name) const
{
    for (const Indexed& indexed : formIndex)
        if (indexed.name == name)
            return indexed.form.Get();
    return nullptr;
}

UIForm* UIManager::GetUIForm(const UIGroup* group, const std::string& name) const
{
    if (name.empty())
        throw std::invalid_argument("uiFormName is invalid");
    if (!group) {
        Log::Error("UI group is null");
        return nullptr;
    }
    return group->GetUIForm(name);
}

std::vector<UIForm*> UIManager::GetAllLoadedUIForms() const
{
    std::vector<UIForm*> forms;
    for (UIGroup* group : GetAllUIGroups())
        for (UIForm* form : group->GetAllUIForms())
            forms.push_back(form);
    // Parked and hidden forms are in the index but in no group. The search keeps a form that is in
    // both from being listed twice.
    for (const Indexed& indexed : formIndex)
        if (indexed.form && std::find(forms.begin(), forms.end(), indexed.form.Get()) == forms.end())
            forms.push_back(indexed.form.Get());
    return forms;
}

bool UIManager::IsLoadingUIForm(const std::string& name) const
{
    if (name.empty())
        throw std::invalid_argument("UI form name is invalid.");
    return uiFormsBeingLoaded.contains(name);
}

// One that takes long keeps nobody.
bool UIManager::IsOpening(const std::string& name) const
{
    constexpr double Patience = 3;
    // A wish noted at 10 counts until just before 13. An empty name asks about wishes for any
    // form.
    const double now = Clock::Get().RealTime();
    return std::ranges::any_of(showings, [&](const auto& each) {
        return (name.empty() || each.second.name == name) && now - each.second.since < Patience;
    });
}

// Looks for the object and not for its name, since another instance may have taken over the entry.
bool UIManager::IsRegistered(const UIForm& form) const
{
    return std::any_of(formIndex.begin(), formIndex.end(),
                       [&](const Indexed& indexed) { return indexed.form == &form; });
}

bool UIManager::IsInItsGroup(const UIForm& form)
{
    return form.Group() && form.Group()->Contains(form);
}

bool UIManager::IsActivatable(const UIForm* form) const
{
    return form && !recycled.Has(*form);
}

// The form itself lives on; Discard and ThrowAway destroy it afterwards.
void UIManager::Forget(const std::string& name)
{
    std::erase_if(formIndex, [&](const Indexed& indexed) { return indexed.name == name; });
    UIFormCacheReusePolicies::NotifyFormRemovedFromManager(name);
}

void UIManager::Destroy(UIForm& form)
{
    uiFormHelper->ReleaseUIForm(&form);
}

// A copy, so that a caller may hide forms while it walks, even if that changes the index.
std::vector<Ref<UIForm>> UIManager::IndexedForms() const
{
    std::vector<Ref<UIForm>> forms;
    for (const Indexed& indexed : formIndex)
        forms.push_back(indexed.form);
    return forms;
}

// --- Creating

void UIManager::CreateUIForm(const std::string& name, UIFormAction successAction, Action failAction)
{
    if (name.empty()) {
        Log::Error("UIName is Null!");
        AnviloUtility::InvokeSafely(failAction);
        return;
    }
    // A second request during a load fails at once, and the first goes on. This is why Show leaves
    // the earlier wish alone in that case.
    if (IsLoadingUIForm(name)) {
        Log::Warning(name + " is Loading!!!");
        AnviloUtility::InvokeSafely(failAction);
        return;
    }
    if (UIForm* form = TakeCachedForm(name))
        AnviloUtility::InvokeSafely(successAction, *form);
    else
        LoadForm(name, std::move(successAction), std::move(failAction));
}

// A kept form is as good as new once it has given back what it held.
UIForm* UIManager::TakeCachedForm(const std::string& name)
{
    UIForm* form = GetUIForm(name);
    if (form && UIFormCacheReusePolicies::ShouldDiscardCachedForm(name, form)) {
        Discard(name, *form);
        return nullptr;
    }
    if (!form)
        return nullptr;
    // Out of the queue it counts as activatable again, which the steps of showing ask for.
    bool wasRecycled = recycled.Take(*form);
    if (wasRecycled)
        LogUIRecycleStatic(
            Format("TakeFromRecycle name={0} serial={1} (reuse before destroy)", name, form->SerialId()));
    bool isInGroup = IsInItsGroup(*form);
    // A form that was hidden or is still shown is brought to its end here, so that it can begin
    // again with its init. TellQueue closes the step that may still wait for its last showing.
    if (wasRecycled || isInGroup) {
        form->Reset();
        form->Resume();
        form->Release();
        form->TellQueue();
    }
    // One that is still in its group keeps its place for now; the others go back to being parked
    // and inactive.
    if (!isInGroup)
        ParkCreatedForm(name, *form);
    return form;
}

void UIManager::Discard(const std::string& name, UIForm& form)
{
    // Forgotten first, so that hooks run while it leaves its group no longer find it by name.
    Forget(name);
    recycled.Take(form);
    LeaveGroup(form, false); // its successor comes at once
    LogUIRecycleStatic(Format("DiscardCached name={0} serial={1}", name, form.SerialId()));
    Destroy(form);
}

void UIManager::LoadForm(const std::string& name, UIFormAction successAction, Action failAction)
{
    Profiler::BeginStage(name, Profiler::StageResourceLoading);
    // Taken when the load begins, so serials follow the order of the requests and not of the
    // arrivals.
    int serialId = ++*s_SerialId;
    // Entered before the helper is called, in case it answers within the call. Either answer takes
    // the name out again.
    uiFormsBeingLoaded.insert(name);
    uiFormHelper->CreateUIForm(
        GameUIComponent::GetLoadAddress(name), name,
        [=, this](UIForm& form) { TakeLoadedForm(name, serialId, form, successAction); },
        [=, this] {
            Profiler::EndStage(name, Profiler::StageResourceLoading);
            // A hide noted for this load must go with it, or it would hit the next form loaded
            // under the name.
            recordNeedRecycleList.erase(name);
            uiFormsBeingLoaded.erase(name);
            AnviloUtility::InvokeSafely(failAction);
            Log::Error("CreateUIForm:Fail!");
        });
}

void UIManager::TakeLoadedForm(const std::string& name, int serialId, UIForm& form, const UIFormAction& successAction)
{
    Profiler::EndStage(name, Profiler::StageResourceLoading);
    ParkCreatedForm(name, form);
    UIFormCacheReusePolicies::NotifyFormCreated(name);
    uiFormsBeingLoaded.erase(name);
    form.serial = serialId;
    // Done after parking, as HideUIForm queues only forms that the index holds. The success action
    // still runs, but for a showing that was given up it ends at once in IsStillWanted.
    if (recordNeedRecycleList.erase(name)) {
        LogUIRecycleStatic("CreateComplete→ImmediateHide name=" + name + " (was hidden while loading)");
        HideUIForm(&form);
    }
    AnviloUtility::InvokeSafely(successAction, form);
}

void UIManager::ParkCreatedForm(const std::string& name, UIForm& form)
{
    UIGroup* group = GetUIGroup(form.GetUIType());
    if (!group) {
        Log::Error("ParkCreatedForm: UI group missing for " + name);
        return;
    }
    // Parked means known by name, with a group assigned, but inactive and not yet in the group's
    // stack; AddUIForm puts it there when it is shown.
    form.Join(*group, name);
    form.SetActive(false);
    // The index holds one entry for each name, so a new instance replaces the one before it.
    for (Indexed& indexed : formIndex)
        if (indexed.name == name) {
            indexed.form = form;
            return;
        }
    formIndex.push_back({name, form});
}

// --- Showing

void UIManager::ShowUIForm(const std::string& name, UIFormAction successAction, Action failAction,
                           const Value& userData)
{
    Show({name, std::move(successAction), std::move(failAction), userData});
}

void UIManager::ShowUIFormByImmediately(const std::string& name, UIFormAction successAction, Action failAction,
                                        const Value& userData)
{
    Show({name, std::move(successAction), std::move(failAction), userData, false});
}

void UIManager::Show(Showing showing)
{
    const std::string name = showing.name;
    const bool isLoading = !name.empty() && IsLoadingUIForm(name);
    // The fail action of the replaced wish is kept for the last line, when the new wish is already
    // under way, because it may open or hide forms itself.
    Action failedBefore = isLoading ? nullptr : GiveUp(name); // the latest wish counts
    const int number = Begin(std::move(showing));
    CreateUIForm(
        name, [=, this](UIForm& form) { InitThenShow(form, number); },
        [=, this] {
            // Nothing is found if the wish was given up meanwhile; then its fail action is the
            // business of whoever gave it up.
            auto failed = showings.extract(number);
            Profiler::End(name, false);
            if (failed)
                AnviloUtility::InvokeSafely(failed.mapped().failAction);
        });
    AnviloUtility::InvokeSafely(failedBefore);
}

// Numbers go up and are not handed out twice, so a late callback of an old wish cannot touch a
// newer one for the same name.
int UIManager::Begin(Showing showing)
{
    Profiler::Begin(showing.name);
    showings.emplace(++lastShowing, std::move(showing));
    return lastShowing;
}

// Takes the wish out and returns its fail action without calling it. The caller must call it, best
// after its own changes are done.
Action UIManager::GiveUp(const std::string& name)
{
    for (auto showing = showings.begin(); showing != showings.end(); ++showing)
        if (showing->second.name == name) {
            Profiler::End(name, false);
            return showings.extract(showing).mapped().failAction;
        }
    return nullptr;
}

bool UIManager::IsStillWanted(const Ref<UIForm>& form, int showing)
{
    // No entry means that the wish was fulfilled or given up elsewhere, so there is nobody left to
    // tell.
    auto found = showings.find(showing);
    if (found == showings.end())
        return false;
    if (IsActivatable(form.Get()))
        return true;
    AnviloUtility::InvokeSafely(GiveUp(found->second.name)); // it was destroyed on its way
    return false;
}

void UIManager::InitThenShow(UIForm& created, int showing)
{
    const Ref<UIForm> form = created;
    if (!IsStillWanted(form, showing))
        return;
    // The entry is there, as IsStillWanted has just found it; without that check the brackets
    // would create an empty one.
    const Showing wish = showings[showing]; // the form may hide itself meanwhile
    Init(created, wish.name, wish.userData, [=, this] {
        if (IsStillWanted(form, showing))
            PrepareThenEnter(*form, showing);
    });
}

// False means that the init failed and the form was thrown away: the caller must not touch it
// again. True says only that it has begun; complete may be called frames later.
bool UIManager::Init(UIForm& form, const std::string& name, const Value& userData, Action complete)
{
    Profiler::BeginStage(name, Profiler::StageInitialization);
    Action end = [name, complete = std::move(complete)] {
        Profiler::EndStage(name, Profiler::StageInitialization);
        complete();
    };
    const bool hasBegun = Guarded(name, [&] { form.Init(GetUIGroup(form.GetUIType()), std::move(end), userData); });
    if (!hasBegun)
        ThrowAway(form);
    return hasBegun;
}

// One that cannot begin: nobody finds it any more, and the next wish makes a new one.
void UIManager::ThrowAway(UIForm& broken)
{
    // The reference and the copied name outlast the form, which the hooks and callbacks below may
    // destroy.
    const Ref<UIForm> form = broken;
    const std::string name = form->UIFormName();
    const Action failed = GiveUp(name);
    Forget(name);
    recycled.Take(*form);
    LeaveGroup(*form);
    PutAway(*form);
    TellThatGone(form, failed);
    if (form)
        Destroy(*form);
}

void UIManager::PrepareThenEnter(UIForm& shown, int showing)
{
    const Ref<UIForm> form = shown;
    // Both steps check for themselves, since frames may pass between them and the first may hide
    // the form.
    Action prepare = [=, this] {
        if (IsStillWanted(form, showing))
            PrepareShow(*form);
    };
    Action enter = [=, this] {
        if (IsStillWanted(form, showing))
            EnterGroupAndShow(*form, showing);
    };
    if (showings[showing].waitsForFrames) {
        GameManager::Task().DelayWaitForEndOfFrameEvent(prepare, enter);
        return;
    }
    prepare();
    enter();
}

void UIManager::PrepareShow(UIForm& form)
{
    const std::string name = form.UIFormName();
    Profiler::BeginStage(name, Profiler::StageShowPreparation);
    // When the form is hidden here its wish goes too, and the enter step then stops.
    if (!Guarded(name, [&] { form.ShowInit(); }))
        HideUIForm(&form);
    Profiler::EndStage(name, Profiler::StageShowPreparation);
}

void UIManager::EnterGroupAndShow(UIForm& form, int number)
{
    // Copied, because the entry is taken out of showings further down while both values are still
    // needed.
    const std::string name = showings[number].name;
    const bool keepsPlace = showings[number].keepsPlace;
    Profiler::BeginStage(name, Profiler::StageUIGroupRefresh);
    // True for a form that was handed to OnlyShowUI without having been parked before.
    if (!form.Group() || form.UIFormName().empty())
        ParkCreatedForm(name, form);
    UIGroup* group = form.Group();
    if (!group) {
        AnviloUtility::InvokeSafely(GiveUp(name));
        return;
    }
    // AddUIForm would bring the form to the top; one that is only opened afresh stays where it
    // lies in the stack.
    if (!keepsPlace || !group->Contains(form))
        group->AddUIForm(&form);
    // False, as the form is not to hear a Reveal right before its Show. Forms it now covers are
    // told all the same.
    group->Refresh(false);
    Profiler::EndStage(name, Profiler::StageUIGroupRefresh);

    // From here on the wish is fulfilled, and a later hide no longer calls its fail action.
    auto showing = showings.extract(number);
    if (!showing) // refreshing the group has hidden it
        return;
    Profiler::BeginStage(name, Profiler::StageActivationFrameWait);
    // A form that kept its place below a newer one is neither activated nor shown, so it does not
    // come up from under it.
    const bool isCovered = keepsPlace && group->GetUIFormInfo(&form)->Covered;
    if (!isCovered) {
        UIForm::CompleteEntriesBefore(&form);
        form.SetActive(true);
    }
    Profiler::EndStage(name, Profiler::StageActivationFrameWait);
    Profiler::End(name, true);
    if (!isCovered)
        form.Show(showing.mapped().successAction);
}

// Makes no entry in showings and does not put the form into its group. OnlyShowUI can bring it up
// later without a second init.
void UIManager::OnlyInitUI(const std::string& name, UIFormAction successAction, Action failAction)
{
    Profiler::Begin(name);
    Action fail = [=] {
        Profiler::End(name, false);
        AnviloUtility::InvokeSafely(failAction);
    };
    CreateUIForm(
        name,
        [=, this](UIForm& created) {
            const Ref<UIForm> form = created;
            Action complete = [=] {
                Profiler::End(name, true);
                if (form)
                    AnviloUtility::InvokeSafely(successAction, *form);
            };
            if (!IsActivatable(&created) || !Init(created, name, Value(), complete))
                fail();
        },
        fail);
}

// At once: whoever prepared it has just hidden what was seen until now, and a frame without either would be black.
void UIManager::OnlyShowUI(UIForm* form, UIFormAction successAction, Action failAction)
{
    if (!form)
        return;
    // A form without a name goes by its type, and EnterGroupAndShow parks it under that name.
    std::string name = form->UIFormName().empty() ? AnviloUtility::GetTypeName(form) : form->UIFormName();
    Action failedBefore = GiveUp(name);
    PrepareThenEnter(*form, Begin({name, std::move(successAction), std::move(failAction), Value(), false}));
    AnviloUtility::InvokeSafely(failedBefore);
}

// --- Hiding

void UIManager::RecordLoadingHide(const std::string& name)
{
    if (recordNeedRecycleList.insert(name).second)
        LogUIRecycleStatic("RecordLoadingHide name=" + name);
}

// onHideComplete is called whether the form is found, still loading or unknown, so a caller may
// build its next step on it. A form still loading is hidden on arrival, but its wish ends now.
void UIManager::HideUIForm(const std::string& name, Action onHideComplete)
{
    if (UIForm* form = GetUIForm(name)) {
        HideUIForm(form, std::move(onHideComplete));
        return;
    }
    if (!name.empty() && IsLoadingUIForm(name)) {
        RecordLoadingHide(name);
        LogUIRecycleStatic("HideMiss→RecordLoading name=" + name);
        AnviloUtility::InvokeSafely(GiveUp(name));
    } else {
        WarnOfRecycling("HideMiss name=" + name + " (not in index, not loading)");
    }
    AnviloUtility::InvokeSafely(onHideComplete);
}

void UIManager::HideUIForm(UIForm* hidden, Action onHideComplete)
{
    const Ref<UIForm> form = hidden;
    if (!form) {
        WarnOfRecycling("HideUIForm skipped null/destroyed form");
        AnviloUtility::InvokeSafely(onHideComplete);
        return;
    }
    const std::string name = form->UIFormName();
    // Forms of this layer stay as they are, yet the caller hears that hiding is complete and is
    // not left waiting.
    if (form->GetUIType() == UIFormType::FuzzyBoundaryUI) {
        LogUIRecycleStatic("HideSkip FuzzyBoundary name=" + name);
        AnviloUtility::InvokeSafely(onHideComplete);
        return;
    }
    // In the queue already: its closing hooks have run and must not run a second time.
    if (!IsActivatable(hidden)) {
        LogUIRecycleStatic(Format("HideDup name={0} serial={1} (already in recycle queue)", name, form->SerialId()));
        form->SetActive(false);
        AnviloUtility::InvokeSafely(onHideComplete);
        return;
    }

    // The wish goes first, so that steps of showing still under way find nothing to do. The
    // callbacks wait until the form is closed and queued.
    Action failed = GiveUp(name);
    const bool wasInGroup = LeaveGroup(*form);
    PutAway(*form);
    // One that refuses auto release stays inactive in the index, outside the queue, and
    // TakeCachedForm hands it out next time.
    if (!IsRegistered(*form)) {
        WarnOfRecycling("Hide→LocalOnly type=" + AnviloUtility::GetTypeName(hidden) +
                        " (not in UIManager index, skip recycle queue)");
    } else if (form->IsAutoRelease()) {
        recycled.Add(*form);
        LogUIRecycleStatic(Format("Hide→Recycle name={0} serial={1} ", name, form->SerialId()) +
                           Format("autoRelease={0} wasInGroup={1} queueSize={2}", true, wasInGroup, recycled.Count()));
    } else {
        LogUIRecycleStatic(Format("Hide→Park name={0} serial={1} ", name, form->SerialId()) +
                           Format("wasInGroup={0} (IsAutoRelease=false)", wasInGroup));
    }
    TellThatGone(form, failed);
    AnviloUtility::InvokeSafely(onHideComplete);
}

// With revealsOthers a form that comes to light hears a Reveal; without it just its record
// changes. A form in no group changes nothing and gives false.
bool UIManager::LeaveGroup(UIForm& form, bool revealsOthers)
{
    if (!IsInItsGroup(form))
        return false;
    UIGroup* group = form.Group();
    group->RemoveUIForm(&form);
    group->Refresh(revealsOthers);
    return true;
}

void UIManager::PutAway(UIForm& form)
{
    // This is the order UIForm promises to its hooks. The object is switched off last, so they
    // still find it as it was.
    form.Reset();
    form.Hide();
    form.Release();
    form.SetActive(false);
}

// Last of all, since whoever hears of it may show the same form again.
void UIManager::TellThatGone(const Ref<UIForm>& form, const Action& failed)
{
    for (const auto& [order, name, show] : WhenGone)
        AnviloUtility::InvokeSafely(show);
    form->onHideCompleteAction();
    // Its own action may have destroyed the form, hence the second look.
    if (form)
        form->TellQueue();
    AnviloUtility::InvokeSafely(failed);
}

// Goes further than HideUIForm: it spares no layer and queues the form even if that refuses auto
// release or is missing from the index.
void UIManager::ForceHideUIForm(const std::string& name, Action onHideComplete)
{
    Action failed = GiveUp(name);
    const Ref<UIForm> form = GetUIForm(name);
    if (!form) {
        if (!name.empty() && IsLoadingUIForm(name))
            recordNeedRecycleList.insert(name);
        AnviloUtility::InvokeSafely(failed);
    } else if (IsActivatable(form.Get())) {
        LeaveGroup(*form);
        // Queued before its hooks run, so that a hook that hides the form again meets the check
        // for the queue and does not close it twice.
        recycled.Add(*form);
        PutAway(*form);
        TellThatGone(form, failed);
    } else {
        form->SetActive(false);
    }
    AnviloUtility::InvokeSafely(onHideComplete);
}

void UIManager::HideAllUIForm(const std::vector<UIForm*>& keep)
{
    auto isKept = [&](const Ref<UIForm>& form) {
        return std::find(keep.begin(), keep.end(), form.Get()) != keep.end();
    };
    for (UIGroup* group : GetAllUIGroups())
        if (group->GroupName() != "EditorUI")
            for (UIForm* shown : group->GetAllUIForms())
                if (Ref<UIForm> form = shown; form && !isKept(form))
                    HideUIForm(form.Get());
    // The second walk finds forms outside the groups, such as those still in their init. Those
    // that the first walk has queued are passed over.
    for (const Ref<UIForm>& form : IndexedForms())
        if (form && IsActivatable(form.Get()) && !isKept(form))
            HideUIForm(form.Get());
    // What is still loading cannot be hidden yet, so it is noted for TakeLoadedForm. The list in
    // keep has no say here, as it holds finished forms.
    recordNeedRecycleList.insert(uiFormsBeingLoaded.begin(), uiFormsBeingLoaded.end());
    // A copy, since a fail action may start another load and so change the set.
    for (const std::string& name : std::set(uiFormsBeingLoaded))
        AnviloUtility::InvokeSafely(GiveUp(name));
}

void UIManager::HideAllOpening()
{
    // The names are gathered first, because hiding takes entries out of showings.
    std::vector<std::string> names;
    for (const auto& [number, showing] : showings)
        names.push_back(showing.name);
    // An available form is on the screen already and is merely being opened afresh, so it stays.
    for (const std::string& name : names)
        if (const UIForm* form = GetUIForm(name); !form || !form->IsAvailable())
            HideUIForm(name);
}

void UIManager::ReleaseAllUIForm(const std::vector<UIForm*>& keep)
{
    // Hiding comes first, as it puts the forms into the queue that is released next.
    HideAllUIForm(keep);
    recycled.ReleaseAll(keep);
}

// Runs init and show again on the forms in the groups, with the data they were opened with. They
// are not reset first, and they keep their order.
void UIManager::RefreshAllUIByLogin()
{
    for (UIGroup* group : GetAllUIGroups())
        for (UIForm* shown : group->GetAllUIForms())
            if (const Ref<UIForm> form = shown)
                InitThenShow(*form,
                             Begin({.name = form->UIFormName(), .userData = form->openedWith, .keepsPlace = true}));
}

// --- Frames

void UIManager::Update(float elapseSeconds, float realElapseSeconds)
{
    recycled.Update(realElapseSeconds);
    // By number, since what they call may add and remove some.
    for (size_t i = 0; i < uiGroups.size(); ++i)
        if (UIGroup* group = uiGroups[i].group.Get())
            group->OnUpdate(elapseSeconds, realElapseSeconds);
    for (size_t i = 0; i < formIndex.size(); ++i)
        PollInitOfParked(formIndex[i].form);
    // Last, so that the key meets the forms as this frame's updates have left them.
    if (BackKeyHandler::TakePress())
        BackKeyHandler::HandleBack();
}

// Forms in a group get their frames from it, so this asks just the parked ones whose init is under
// way. The reference comes by value, since a callback may add to the index and move its entries.
void UIManager::PollInitOfParked(Ref<UIForm> form)
{
    if (!form || !form->startInitProcess || IsInItsGroup(*form) || !IsActivatable(form.Get()))
        return;
    // Caught here, so that one form's failure does not cost the others and the back key their
    // turn.
    try {
        form->TryCompletePendingInit();
    } catch (const std::exception& error) {
        Log::Error("Parked UI init poll:" + AnviloUtility::GetTypeName(form.Get()) + ":" + error.what());
    }
}

// Calls no hide callbacks and no fail actions of its own. With showings empty, a step of showing
// that comes late finds its number gone and stops.
void UIManager::Shutdown()
{
    uiGroups.clear();
    formIndex.clear();
    UIFormCacheReusePolicies::NotifyUIManagerShutdown();
    uiFormsBeingLoaded.clear();
    recycled.Clear();
    recordNeedRecycleList.clear();
    showings.clear();
}
