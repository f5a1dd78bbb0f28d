#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Log.h"
#include "engine/core/Value.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/GameEventArgs.h"
#include "game/framework/resources/AssetHandle.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/ui/UIFormType.h"

#include <functional>
#include <string>
#include <vector>

class UIEntryAnimator;
class UIGroup;

using UIFormAction = std::function<void(class UIForm& form)>;

// The base of every screen, popup and overlay. The UI manager and the form's group lead it through its life:
//
//     OnInit → OnShowInit → OnResume → OnShow → (OnUpdate …, OnCover/OnReveal, OnPause/OnResume) →
//     OnReset → OnHide → OnRelease, and again from OnInit when it is shown next.
//
// Whatever a form loads, instantiates or subscribes to through itself is given back by OnRelease, at every hide;
// results that come later are dropped. Hooks may be called more often than once a step and must not mind. Forms placed
// inside a form hear the same calls.
class UIForm : public Component {
public:
    // --- Led by the UI manager and the group. Overrides call the base.
    virtual bool IsAutoRelease() const { return true; } // a hidden one may be destroyed after a while
    virtual bool PropagateToChildrenLifecycle() const { return true; }
    virtual void Clear(); // before it is destroyed
    virtual void SetGroup(UIGroup* group);
    void Init(UIGroup* group, Action completeAction, const Value& userData);
    virtual void OnInit(const Value& userData) {} // each time it is about to be shown
    virtual bool CheckInitComplete() { return true; } // false: not shown yet; asked again every frame
    virtual void OnReset();
    virtual void OnShowInit(UIFormAction showInitSuccessAction, const Value& userData);
    virtual void OnShow(UIFormAction showSuccessAction, const Value& userData);
    virtual void OnShowFrom(UIFormAction showStartAction, UIFormAction showSuccessAction, const Value& userData);
    virtual void OnHide(Action hideSuccessAction, const Value& userData);
    virtual void OnPause();
    virtual void OnResume();
    virtual void OnCover();
    virtual void OnReveal();
    virtual void OnClose(); // asked to close itself
    virtual void OnRefocus();
    virtual void OnUpdate(float elapseSeconds, float realElapseSeconds);
    virtual void OnRelease();
    virtual void OnDepthChanged(int uiGroupDepth, int depthInUIGroup);
    bool IsInitPending() const { return startInitProcess; }
    void TryCompletePendingInit();

    // --- Facts
    const std::string& UIFormName() const { return m_UIFormName; }
    void SetUIFormName(std::string name) { m_UIFormName = std::move(name); }
    void OnCreate(int serialId) { m_SerialId = serialId; }
    int SerialId() const { return m_SerialId; }
    UIGroup* Group() const;
    int DepthInUIGroup() const { return m_DepthInUIGroup; }
    UIFormType GetUIType() const { return UIType; }
    void SetUIType(UIFormType type) { UIType = type; }
    bool IsAvailable() const { return isAvailable; }
    bool IsGuideForm() const { return IsGuide; }
    void SetHideAction(Action action) { processFinishAction = std::move(action); } // once, at the next release

    // --- What it acquires while it is shown
    void InstantiateAsync(const std::string& assetName, const Placed* parent,
                          InstantiateAssetSuccessCallback finishAction);
    SceneObject* InstantiateSync(const std::string& assetName, const Placed* parent);
    template <class T> void LoadAssetAsync(const std::string& assetName, std::function<void(T)> finishAction);
    template <class T> T LoadAsset(const std::string& assetName);
    void TrackLoadedAssetHandle(AssetHandle handle) { recordAssetHandleList.push_back(std::move(handle)); }
    Sprite LoadHeadPortrait(int headId);
    void LoadHeadPortraitAsync(int headId, std::function<void(Sprite)> onSuccess);
    std::string GetRecordAssetHandlesNames() const;
    void SubscribeEvent(int id, GameEventHandler handler);
    template <class Form, class Event> void SubscribeEvent(void (Form::*handler)(const Event& e)); // of that event
    void UnSubscribes();

    // --- Its entry animation
    UIEntryAnimator* EntryAnimator() const;
    UIEntryAnimator& EnsureEntryAnimator();
    virtual bool UseEntryAnim() const { return true; }
    virtual bool PlayEntry(Action onFinished);
    void CompleteEntry();
    void ShowWithoutEntry(const Action& show);
    static void CompleteEntriesBefore(const UIForm* incoming); // one that comes does not wait for those before it

protected:
    void WhenCreated() override;
    void WhenDestroyed() override;

    UIFormType UIType = UIFormType::CenterUI;
    bool IsGuide = false; // a step of a tutorial: comes without an entry, and ends those of others
    bool isAvailable = false;
    Action onHideCompleteAction; // once, at the end of the next hide

private:
    bool CheckInitCompleteByTry();
    void FinishInit(const Action& completeAction);
    void TryPlayEntry();
    bool IsSession(int session) const { return !isRelease && session == m_LoadSessionId; }
    template <class Call> void ForChildren(Call call);

    std::string m_UIFormName;
    int m_SerialId = 0;
    Ref<UIGroup> m_UIGroup;
    int m_DepthInUIGroup = 0;
    Action initCompleteAction;
    bool startInitProcess = false;
    Action processFinishAction;
    std::vector<Ref<UIForm>> childUIForms;
    std::vector<AssetHandle> recordAssetHandleList;
    std::vector<Ref<SceneObject>> recordAssetGameObjectList;
    std::vector<std::pair<int, GameEventHandler>> subscriptions;
    bool isRelease = false;
    int m_LoadSessionId = 0;
    bool m_EntryPending = false;
    bool m_SuppressEntry = false;

    FIELDS(UIForm, Component, UIType, IsGuide)
};

template <class T> void UIForm::LoadAssetAsync(const std::string& assetName, std::function<void(T)> finishAction)
{
    auto deliver = [this, assetName, session = m_LoadSessionId, finishAction = std::move(finishAction)](T asset) {
        if (IsSession(session))
            Guarded("Error:InstantiateAsync:" + assetName, [&] { finishAction(std::move(asset)); });
    };
    TrackLoadedAssetHandle(
        GameManager::Resource().LoadAssetAsync<T>(assetName, WhileAlive(this, std::move(deliver)), nullptr));
}

template <class T> T UIForm::LoadAsset(const std::string& assetName)
{
    AssetHandle handle;
    T asset = GameManager::Resource().LoadAsset<T>(assetName, handle);
    TrackLoadedAssetHandle(std::move(handle));
    return asset;
}

template <class Form, class Event> void UIForm::SubscribeEvent(void (Form::*handler)(const Event& e))
{
    SubscribeEvent(Event::EventId, [form = static_cast<Form*>(this), handler](Object*, GameEventArgs& e) {
        (form->*handler)(static_cast<const Event&>(e));
    });
}

// Makes a form known by its name: layouts may use it, and the UI manager opens it.
#define FORM(Class) COMPONENT(Class)
