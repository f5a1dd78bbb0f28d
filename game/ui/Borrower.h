#pragma once

#include "engine/core/Log.h"
#include "engine/render/Sprite.h"
#include "engine/scene/Component.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/GameEventArgs.h"
#include "game/framework/resources/AssetHandle.h"
#include "game/framework/resources/ResourceComponent.h"

#include <functional>
#include <string>
#include <vector>

// Loads, instantiates and subscribes, and gives all of it back at once: a form does so whenever it is hidden. What
// comes only after that is dropped.
class Borrower : public Component {
public:
    ~Borrower() override { GiveBack(); } // one that was never active has not heard of its end

    // One of both is called, unless all is given back first. Whoever waits for the instance goes on with the second.
    void InstantiateAsync(const std::string& assetName, const Placed* parent,
                          InstantiateAssetSuccessCallback finishAction, Action nothingCame = nullptr);
    SceneObject* InstantiateSync(const std::string& assetName, const Placed* parent);
    template <class T> void LoadAssetAsync(const std::string& assetName, std::function<void(T)> finishAction);
    template <class T> T LoadAsset(const std::string& assetName);
    void TrackLoadedAssetHandle(AssetHandle handle) { recordAssetHandleList.push_back(std::move(handle)); }
    Sprite LoadHeadPortrait(int headId);
    void LoadHeadPortraitAsync(int headId, std::function<void(Sprite)> onSuccess);
    std::string GetRecordAssetHandlesNames() const;

    void SubscribeEvent(int id, GameEventHandler handler);
    template <class Listener, class Event> void SubscribeEvent(void (Listener::*handler)(const Event& e));
    void UnSubscribes();

protected:
    void WhenDestroyed() override { GiveBack(); } // however it came to its end
    void GiveBack();
    Action UntilGivenBack(Action action); // the same, but nothing any more once all is given back
    bool IsSession(int session) const { return session == loadSessionId; }
    int Session() const { return loadSessionId; }

private:
    std::vector<AssetHandle> recordAssetHandleList;
    std::vector<Ref<SceneObject>> recordAssetGameObjectList;
    std::vector<std::pair<int, GameEventHandler>> subscriptions;
    int loadSessionId = 0; // counts how often it has given back

    FIELDS(Borrower, Component)
};

template <class T> void Borrower::LoadAssetAsync(const std::string& assetName, std::function<void(T)> finishAction)
{
    auto deliver = [this, assetName, session = loadSessionId, finishAction = std::move(finishAction)](T asset) {
        if (IsSession(session))
            Guarded("Error:InstantiateAsync:" + assetName, [&] { finishAction(std::move(asset)); });
    };
    TrackLoadedAssetHandle(
        GameManager::Resource().LoadAssetAsync<T>(assetName, WhileAlive(this, std::move(deliver)), nullptr));
}

template <class T> T Borrower::LoadAsset(const std::string& assetName)
{
    AssetHandle handle;
    T asset = GameManager::Resource().LoadAsset<T>(assetName, handle);
    TrackLoadedAssetHandle(std::move(handle));
    return asset;
}

template <class Listener, class Event> void Borrower::SubscribeEvent(void (Listener::*handler)(const Event& e))
{
    SubscribeEvent(Event::EventId, [listener = static_cast<Listener*>(this), handler](Object*, GameEventArgs& e) {
        (listener->*handler)(static_cast<const Event&>(e));
    });
}
