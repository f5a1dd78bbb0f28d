#include "game/ui/UIForm.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/ui/HeadPortraitLoader.h"
#include "game/ui/UIEntryAnimator.h"
#include "game/ui/UIGroup.h"

namespace {

std::vector<Ref<UIForm>> playingEntries; // of all forms, in the order in which they began

void ForgetEntry(const UIForm* form)
{
    std::erase_if(playingEntries, [form](const Ref<UIForm>& playing) { return !playing || playing == form; });
}

} // namespace

void UIForm::WhenCreated()
{
    for (UIForm* form : GetAllBelow<UIForm>())
        if (form != this)
            childUIForms.push_back(form);
}

void UIForm::WhenDestroyed()
{
    UnSubscribes(); // however it came to its end, the bus must not keep it
}

void UIForm::SetGroup(UIGroup* group)
{
    m_UIGroup = group;
}

UIGroup* UIForm::Group() const
{
    return m_UIGroup.Get();
}

template <class Call> void UIForm::ForChildren(Call call)
{
    if (!PropagateToChildrenLifecycle())
        return;
    for (size_t i = 0; i < childUIForms.size(); ++i) // by number: a call may clear them
        if (UIForm* child = childUIForms[i].Get())
            call(*child);
}

void UIForm::Clear()
{
    for (const Ref<UIForm>& child : childUIForms)
        if (child)
            child->Clear();
    m_UIGroup = nullptr;
    initCompleteAction = nullptr;
    onHideCompleteAction = nullptr;
    startInitProcess = false;
    childUIForms.clear();
}

void UIForm::Init(UIGroup* group, Action completeAction, const Value& userData)
{
    isRelease = false;
    m_UIGroup = group;
    m_DepthInUIGroup = 0;
    OnInit(userData);
    if (childUIForms.empty()) {
        FinishInit(completeAction);
        return;
    }
    std::vector<Action> initsOfChildren;
    for (const Ref<UIForm>& child : childUIForms)
        initsOfChildren.push_back([child] {
            if (child)
                child->Init(nullptr, nullptr, Value());
        });
    GameManager::Task().DelayWaitForAction(std::move(initsOfChildren),
                                           WhileAlive(this, [this, completeAction] { FinishInit(completeAction); }));
}

void UIForm::FinishInit(const Action& completeAction)
{
    initCompleteAction = completeAction;
    startInitProcess = true;
    TryCompletePendingInit();
}

void UIForm::TryCompletePendingInit()
{
    if (!startInitProcess || !CheckInitCompleteByTry())
        return;
    startInitProcess = false;
    AnviloUtility::InvokeSafely(std::exchange(initCompleteAction, nullptr));
}

bool UIForm::CheckInitCompleteByTry()
{
    try {
        return CheckInitComplete();
    } catch (const std::exception& error) {
        Log::Error("CheckInitCompleteByTry:" + std::string(error.what()));
        return false;
    }
}

void UIForm::OnReset()
{
    CompleteEntry();
    initCompleteAction = nullptr;
    startInitProcess = false;
    ForChildren([](UIForm& child) { child.OnReset(); });
}

void UIForm::OnShowInit(UIFormAction showInitSuccessAction, const Value& userData)
{
    if (!m_SuppressEntry)
        m_EntryPending = true;
    ForChildren([](UIForm& child) { child.OnShowInit(nullptr, Value()); });
}

void UIForm::OnShow(UIFormAction showSuccessAction, const Value& userData)
{
    isAvailable = true;
    AnviloUtility::InvokeSafely(showSuccessAction, *this);
    TryPlayEntry();
    ForChildren([](UIForm& child) { child.OnShow(nullptr, Value()); });
}

void UIForm::OnShowFrom(UIFormAction showStartAction, UIFormAction showSuccessAction, const Value& userData)
{
    isAvailable = true;
    AnviloUtility::InvokeSafely(showStartAction, *this);
    UIForm::OnShow(std::move(showSuccessAction), userData);
}

void UIForm::OnHide(Action hideSuccessAction, const Value& userData)
{
    CompleteEntry();
    isAvailable = false;
    AnviloUtility::InvokeSafely(hideSuccessAction);
    AnviloUtility::InvokeSafely(std::exchange(onHideCompleteAction, nullptr));
    ForChildren([](UIForm& child) { child.OnHide(nullptr, Value()); });
}

void UIForm::OnPause()
{
    ForChildren([](UIForm& child) { child.OnPause(); });
}

void UIForm::OnResume()
{
    ForChildren([](UIForm& child) { child.OnResume(); });
}

void UIForm::OnCover()
{
    ForChildren([](UIForm& child) { child.OnCover(); });
}

void UIForm::OnReveal()
{
    ForChildren([](UIForm& child) { child.OnReveal(); });
}

void UIForm::OnClose()
{
    ForChildren([](UIForm& child) { child.OnClose(); });
}

void UIForm::OnRefocus()
{
    ForChildren([](UIForm& child) { child.OnRefocus(); });
}

void UIForm::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    TryCompletePendingInit();
    ForChildren([&](UIForm& child) { child.OnUpdate(elapseSeconds, realElapseSeconds); });
}

void UIForm::OnRelease()
{
    CompleteEntry();
    UnSubscribes();
    ForChildren([](UIForm& child) { child.OnRelease(); });
    GameManager::Resource().Release(std::exchange(recordAssetHandleList, {}));
    for (const Ref<SceneObject>& instance : std::exchange(recordAssetGameObjectList, {}))
        GameManager::Resource().ReleaseInstance(instance.Get());
    initCompleteAction = nullptr;
    startInitProcess = false;
    try {
        if (processFinishAction)
            processFinishAction();
        processFinishAction = nullptr;
    } catch (const std::exception& error) {
        Log::Error("OnRelease:" + std::string(error.what()));
    }
    isRelease = true;
    ++m_LoadSessionId;
}

void UIForm::OnDepthChanged(int uiGroupDepth, int depthInUIGroup)
{
    m_DepthInUIGroup = depthInUIGroup;
    if (m_UIGroup) // one inside another form keeps its place there
        SetSiblingIndex(depthInUIGroup);
    ForChildren([&](UIForm& child) { child.OnDepthChanged(uiGroupDepth, depthInUIGroup); });
}

void UIForm::InstantiateAsync(const std::string& assetName, const Placed* parent,
                              InstantiateAssetSuccessCallback finishAction)
{
    auto deliver = [this, assetName, session = m_LoadSessionId,
                    finishAction = std::move(finishAction)](SceneObject& instance) {
        recordAssetGameObjectList.push_back(instance);
        if (IsSession(session))
            Guarded("Error:InstantiateAsync:" + assetName, [&] { finishAction(instance); });
    };
    TrackLoadedAssetHandle(
        GameManager::Resource().InstantiateAsync(assetName, parent, WhileAlive(this, std::move(deliver)), nullptr));
}

SceneObject* UIForm::InstantiateSync(const std::string& assetName, const Placed* parent)
{
    AssetHandle handle;
    SceneObject* instance = GameManager::Resource().InstantiateSync(assetName, parent, handle);
    TrackLoadedAssetHandle(handle);
    if (instance)
        recordAssetGameObjectList.push_back(instance);
    return instance;
}

Sprite UIForm::LoadHeadPortrait(int headId)
{
    AssetHandle handle;
    Sprite portrait = HeadPortraitLoader::Load(headId, handle);
    if (isRelease)
        HeadPortraitLoader::Release(handle);
    else
        TrackLoadedAssetHandle(handle);
    return portrait;
}

void UIForm::LoadHeadPortraitAsync(int headId, std::function<void(Sprite)> onSuccess)
{
    auto isWanted = [form = Ref<UIForm>(this), session = m_LoadSessionId] { return form && form->IsSession(session); };
    HeadPortraitLoader::LoadAsync(
        headId,
        [isWanted, onSuccess = std::move(onSuccess)](Sprite portrait) {
            if (isWanted())
                onSuccess(portrait);
        },
        WhileAlive(this, [this](AssetHandle handle) { TrackLoadedAssetHandle(std::move(handle)); }), isWanted);
}

std::string UIForm::GetRecordAssetHandlesNames() const
{
    std::string names;
    for (const AssetHandle& handle : recordAssetHandleList)
        names += handle.name + "||";
    return names;
}

void UIForm::SubscribeEvent(int id, GameEventHandler handler)
{
    GameManager::Event().Subscribe(id, handler);
    subscriptions.emplace_back(id, std::move(handler));
}

void UIForm::UnSubscribes()
{
    for (const auto& [id, handler] : std::exchange(subscriptions, {}))
        if (GameManager::HasEvent()) // at the end of the game it may go first
            GameManager::Event().Unsubscribe(id, handler);
}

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
    if (!std::exchange(m_EntryPending, false) || !m_UIGroup || IsGuide || !UseEntryAnim() || !IsRunning())
        return;
    if (PlayEntry(WhileAlive(this, [this] { ForgetEntry(this); })) &&
        std::find(playingEntries.begin(), playingEntries.end(), Ref<UIForm>(this)) == playingEntries.end())
        playingEntries.push_back(this);
}

void UIForm::CompleteEntry()
{
    m_EntryPending = false;
    if (UIEntryAnimator* animator = EntryAnimator())
        animator->Complete();
    ForgetEntry(this);
}

void UIForm::ShowWithoutEntry(const Action& show)
{
    struct Suppression {
        bool& flag;
        ~Suppression() { flag = false; }
    } suppression{m_SuppressEntry};
    m_SuppressEntry = true;
    show();
}

void UIForm::CompleteEntriesBefore(const UIForm* incoming)
{
    if (!incoming)
        return;
    bool isGuide = incoming->IsGuide || incoming->UIType == UIFormType::GuideUI;
    const std::vector<Ref<UIForm>> entries(playingEntries.rbegin(), playingEntries.rend());
    for (const Ref<UIForm>& playing : entries)
        if (playing && playing != incoming && (isGuide || playing->UIType == incoming->UIType))
            playing->CompleteEntry();
}
