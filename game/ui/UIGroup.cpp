/*
 * Keeps the forms of a layer in a list, the newest in front, and turns their order and the group's
 * own flags into depth, cover and pause calls on the forms. Adding and removing change the list; a
 * Refresh afterwards brings the other forms in line with it. Since a hook may change the list in
 * the middle of a walk, records are looked up anew by form, walks go over a copy, and the frame
 * update keeps its next position in cachedNode.
 */
#include "game/ui/UIGroup.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIForm.h"

void UIGroup::SetPause(bool pause)
{
    if (isPause == pause)
        return;
    isPause = pause;
    Refresh(true);
}

void UIGroup::SetCover(bool cover)
{
    if (isCover == cover)
        return;
    isCover = cover;
    Refresh(true);
}

UIForm* UIGroup::CurrentUIForm() const
{
    return uiFormInfos.empty() ? nullptr : uiFormInfos.front().Form.Get();
}

UIForm* UIGroup::GetUIForm(std::string_view name) const
{
    for (const UIFormInfo& info : uiFormInfos)
        if (UIForm* form = info.Form.Get(); form && form->UIFormName() == name)
            return form;
    return nullptr;
}

std::vector<UIForm*> UIGroup::GetAllUIForms() const
{
    std::vector<UIForm*> forms;
    for (const UIFormInfo& info : uiFormInfos)
        if (UIForm* form = info.Form.Get())
            forms.push_back(form);
    return forms;
}

bool UIGroup::Contains(const UIForm& form) const
{
    return const_cast<UIGroup*>(this)->FindInfo(&form) != uiFormInfos.end();
}

const UIFormInfo* UIGroup::GetUIFormInfo(const UIForm* form) const
{
    if (!form) {
        Log::Error("UI Form is valid");
        return nullptr;
    }
    auto info = const_cast<UIGroup*>(this)->FindInfo(form);
    return info == uiFormInfos.end() ? nullptr : &*info;
}

UIGroup::Infos::iterator UIGroup::FindInfo(const UIForm* form)
{
    return std::find_if(uiFormInfos.begin(), uiFormInfos.end(),
                        [form](const UIFormInfo& info) { return info.Form == form; });
}

void UIGroup::AddUIForm(UIForm* form)
{
    if (!form)
        throw std::invalid_argument("UI form is invalid.");
    auto info = FindInfo(form);
    if (info == uiFormInfos.end())
        info = uiFormInfos.emplace(uiFormInfos.begin(), UIFormInfo{form});
    else {
        if (cachedNode == info)
            ++cachedNode; // an update under way goes on below, not from the top again
        // Splicing moves the node itself, so iterators to other records, cachedNode among them,
        // stay valid.
        uiFormInfos.splice(uiFormInfos.begin(), uiFormInfos, info);
    }
    // Resume is called by hand below, since SetPaused would see no change. Covered stays true
    // until the next Refresh lifts it.
    info->Paused = false;
    info->Covered = true;
    form->Resume();
}

bool UIGroup::RemoveUIForm(UIForm* form)
{
    if (FindInfo(form) == uiFormInfos.end()) {
        Log::Warning("Can not find UI form info {0}", AnviloUtility::GetTypeName(form));
        return false;
    }
    // A form leaves covered and paused, and hears of what is new to it. These calls run hooks, so
    // the record is searched again afterwards.
    SetCovered(*form, true);
    SetPaused(*form, true);
    auto info = FindInfo(form);
    if (info == uiFormInfos.end()) { // a hook was quicker
        Log::Error("UI group '{0}' not exists specified UI form {1}", GroupName(), form->UIFormName());
        return true;
    }
    if (cachedNode == info)
        ++cachedNode;
    uiFormInfos.erase(info);
    return true;
}

void UIGroup::SetCovered(const UIForm& form, bool covered, bool tells)
{
    auto info = FindInfo(&form);
    if (info == uiFormInfos.end() || info->Covered == covered)
        return;
    // Noted before the form is told, so that a hook that comes back here with the same value ends
    // at the check above.
    info->Covered = covered;
    if (tells && info->Form)
        covered ? info->Form->Cover() : info->Form->Reveal();
}

void UIGroup::SetPaused(const UIForm& form, bool paused)
{
    auto info = FindInfo(&form);
    if (info == uiFormInfos.end() || info->Paused == paused)
        return;
    info->Paused = paused;
    if (info->Form)
        paused ? info->Form->Pause() : info->Form->Resume();
}

template <class Visit> void UIGroup::ForEachForm(Visit visit)
{
    // An earlier visit may destroy a form or take it out; such a one is skipped, and one added
    // meanwhile is not visited.
    std::vector<Ref<UIForm>> forms;
    for (UIForm* form : GetAllUIForms())
        forms.push_back(form);
    for (const Ref<UIForm>& form : forms)
        if (form && Contains(*form))
            visit(*form);
}

void UIGroup::Refresh(bool isRefresh)
{
    if (uiFormInfos.empty())
        return;
    GroupType() == UIGroupType::Dynamic ? RefreshDynamic(isRefresh) : RefreshStatic(isRefresh);
}

void UIGroup::RefreshStatic(bool isRefresh)
{
    int count = UIFormCount();
    int depth = count;
    ForEachForm([&](UIForm& form) {
        // With three forms the newest gets depth 2, the next 1 and the oldest 0.
        form.ChangeDepth(count, --depth);
        // Being covered is told in any case, being revealed only on a refresh that asks for it.
        SetCovered(form, isCover, isCover || isRefresh);
        SetPaused(form, isPause);
    });
    RefreshLayout();
}

void UIGroup::RefreshDynamic(bool isRefresh)
{
    int count = UIFormCount();
    int depth = count;
    bool isTop = true;
    ForEachForm([&](UIForm& form) {
        form.ChangeDepth(count, --depth);
        if (isPause) {
            SetCovered(form, true);
            SetPaused(form, true);
            return;
        }
        SetPaused(form, false);
        // The first form visited is the top and lies open; those after it are covered but go on
        // running, as they were resumed above.
        SetCovered(form, !isTop, !isTop || isRefresh);
        isTop = false;
    });
}

void UIGroup::OnInit()
{
    if (isInit) {
        Log::Warning("Group {0} is already init", GroupName());
        return;
    }
    isInit = true;
    ForEachForm([this](UIForm& form) { form.Init(this, nullptr, Value()); });
}

void UIGroup::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    for (auto info = uiFormInfos.begin(); info != uiFormInfos.end(); info = cachedNode) {
        // The first paused form ends the walk, so those below it get no frame either.
        if (info->Paused)
            break;
        // Set before the form runs: if its update moves or removes the next record, AddUIForm and
        // RemoveUIForm push cachedNode past it.
        cachedNode = std::next(info);
        if (UIForm* form = info->Form.Get())
            form->Update(elapseSeconds, realElapseSeconds);
    }
    cachedNode = uiFormInfos.end();
}

void UIGroup::OnReset()
{
    ForEachForm([](UIForm& form) { form.Reset(); });
    isInit = false;
}

void UIGroup::OnRelease()
{
    uiFormInfos.clear();
    cachedNode = uiFormInfos.end();
    isInit = false;
}

void UIGroup::ShowAllLoadedUIForms()
{
    ForEachForm([this](UIForm& form) {
        SetPaused(form, false);
        SetCovered(form, false);
        form.Show();
    });
}

void UIGroup::RefocusAllLoadedUIForms()
{
    ForEachForm([](UIForm& form) { form.Refocus(); });
}

void UIGroup::RemoveAllCoveredUIForms()
{
    ForEachForm([this](UIForm& form) {
        // ForEachForm has just found the form in the list, so FindInfo cannot return the end here.
        if (FindInfo(&form)->Covered)
            GameManager::UI().HideUIForm(&form);
    });
}
