/*
 * Passes the work of loading, instantiating and releasing assets to an IResourceManager. Load
 * calls first map the name they are given; the wanted type travels as a typeid, and the asset
 * comes back in a std::any that Cast turns into the caller's type. LoadAssetsAsync builds on
 * LoadAssetAsync and joins several requests into one answer. Callers keep the handles they get,
 * since these are what they later give to Release.
 */
#pragma once

#include "engine/render/Sprite.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/resources/IResourceManager.h"

#include <set>
#include <string>
#include <vector>

class GameEventArgs;

// GameManager::Resource(): loads, instantiates and releases assets by name. Features name the asset at its best; a weak
// device gets its lighter one. Results of asynchronous calls come on a later frame, never within the call.
//
//     GameManager::Resource().LoadAssetAsync<Sprite>("UICommon[Chest1]", [this](Sprite chest) { … });
class ResourceComponent : public GameFrameworkComponent {
public:
    void Init(std::function<void()> finishAction);
    bool IsInitSuccess() const { return isInitSuccess; }

    bool IsHaveAsset(const std::string& assetName) const { return manager->IsHaveAsset(Mapped(assetName)); }
    std::string GetAddressNameByAbName(const std::string& name) const;
    std::string GetAddressToDownload(const std::string& name) const; // what no catalog knows is its own address
    std::string GetAddressNameByLow(const std::string& assetName) const { return Mapped(assetName); }
    std::vector<std::string> GetNeedDownloadAssets(const std::vector<std::string>& abNames, int limit) const;
    std::set<std::string> GetNeedDownLoadAssetSize(const std::vector<std::string>& downloadNames) const;
    int GetTimeOutByKey(const std::string& key) const { return manager->GetTimeOutByKey(key); }
    void RefreshDownloadCache(std::function<void()> finishAction);

    // Without a handle the asset is kept for the whole run.
    template <class T> T LoadAsset(const std::string& assetName)
    {
        return Cast<T>(manager->LoadAsset(Mapped(assetName), typeid(T), nullptr));
    }
    template <class T> T LoadAsset(const std::string& assetName, AssetHandle& handle)
    {
        return Cast<T>(manager->LoadAsset(Mapped(assetName), typeid(T), &handle));
    }
    template <class T>
    AssetHandle LoadAssetAsync(const std::string& assetName, std::function<void(T)> success,
                               LoadAssetFailureCallback failure = nullptr)
    {
        // The manager knows nothing of T, so the caller's callback is wrapped in one that takes a
        // std::any and unpacks it. The success callback may be empty, and is tested because
        // calling an empty std::function throws.
        return manager->LoadAssetAsync(
            Mapped(assetName), typeid(T),
            [success = std::move(success)](const std::any& asset) {
                if (success)
                    success(Cast<T>(asset));
            },
            std::move(failure));
    }
    // All or none: one that cannot be loaded fails the whole request.
    template <class T>
    std::vector<AssetHandle> LoadAssetsAsync(const std::vector<std::string>& assetNames,
                                             std::function<void(std::vector<T>)> success,
                                             LoadAssetFailureCallback failure);

    SceneObject* InstantiateSync(const std::string& assetName, const Placed* parent);
    SceneObject* InstantiateSync(const std::string& assetName, const Placed* parent, AssetHandle& handle);
    AssetHandle InstantiateAsync(const std::string& assetName, const Placed* parent,
                                 InstantiateAssetSuccessCallback success, LoadAssetFailureCallback failure);
    // At a place in the world, turned by degrees about z.
    SceneObject* InstantiateSync(const std::string& assetName, Vec3 position, float rotation, const Placed* parent);
    SceneObject* InstantiateSync(const std::string& assetName, Vec3 position, float rotation, const Placed* parent,
                                 AssetHandle& handle);
    AssetHandle InstantiateAsync(const std::string& assetName, Vec3 position, float rotation, const Placed* parent,
                                 InstantiateAssetSuccessCallback success, LoadAssetFailureCallback failure);
    void LoadResourceLocationsAsync(const std::string& packageName,
                                    std::function<void(const std::vector<std::string>&)> success,
                                    LoadAssetFailureCallback failure);

    void Release(AssetHandle& handle); // empties it
    // Cannot empty the caller's handles, unlike the single form above, so the caller must drop
    // them itself.
    void Release(const std::vector<AssetHandle>& handles);
    void ReleaseInstance(const AssetHandle& handle) { manager->Release(handle); }
    void ReleaseInstance(SceneObject* instance) { manager->ReleaseInstance(instance); }
    void Clear() { manager->Clear(); }
    void ClearDependencyCacheAsync(const std::string& assetName) { manager->ClearDependencyCacheAsync(assetName); }

protected:
    void WhenCreated() override;

private:
    // Names are to be mapped once, on the way to the manager. LoadAssetsAsync therefore hands its
    // names on unmapped and leaves this to LoadAssetAsync.
    std::string Mapped(const std::string& assetName) const { return manager->GetAssetName(assetName); }
    template <class T> static T Cast(const std::any& asset)
    {
        // The pointer form of any_cast gives null where the reference form would throw. An empty
        // any, or one that holds another type, thus ends as T(), a null for pointers. The type
        // must match exactly: a pointer to a derived class is not found as a pointer to its base.
        const T* found = std::any_cast<T>(&asset);
        return found ? *found : T();
    }
    void OnDownloadSuccess(Object* sender, GameEventArgs& e);

    // The inline calls go through this pointer without a test, so it must be set before the first
    // of them.
    IResourceManager* manager = nullptr;
    bool isInitSuccess = false;
    FIELDS(ResourceComponent, GameFrameworkComponent)
};

template <class T>
std::vector<AssetHandle> ResourceComponent::LoadAssetsAsync(const std::vector<std::string>& assetNames,
                                                            std::function<void(std::vector<T>)> success,
                                                            LoadAssetFailureCallback failure)
{
    // Shared by the callbacks of all requests in one call, and alive as long as one of them still
    // holds it.
    struct Gathering {
        std::vector<T> assets;
        std::vector<AssetHandle> handles;
        size_t missing;
        bool hasFailed = false;
    };
    // Without names no callback would ever count down, and the caller would wait for an answer
    // forever.
    if (assetNames.empty()) {
        AnviloUtility::InvokeSafely(failure, LoadResourceStatus::AssetError, "Asset names is empty");
        return {};
    }
    // The assets get their full size at once, so that each has its place whatever the order of
    // arrival. Of three names the last may come first: it fills assets[2], and missing goes from 3
    // to 2.
    auto gathering = std::make_shared<Gathering>(Gathering{std::vector<T>(assetNames.size()), {}, assetNames.size()});
    for (size_t i = 0; i < assetNames.size(); ++i)
        gathering->handles.push_back(LoadAssetAsync<T>(
            assetNames[i],
            [=](T asset) {
                gathering->assets[i] = std::move(asset);
                // A name that failed is never counted down, so success cannot follow a failure.
                if (--gathering->missing == 0)
                    success(std::move(gathering->assets));
            },
            [=, this](LoadResourceStatus status, const std::string& message) {
                // Only the first failure is reported; those of the other names end here.
                if (std::exchange(gathering->hasFailed, true))
                    return;
                // Gives back all handles, also of names that have loaded already. This counts on
                // callbacks coming after the loop is done: within it, the later handles would not
                // be in the list yet.
                Release(gathering->handles);
                AnviloUtility::InvokeSafely(failure, status, message);
            }));
    // The caller gets copies, while the gathering keeps its own for the case of failure. After a
    // success nothing here releases them; that is up to the caller.
    return gathering->handles;
}

// Sprites of the atlases that many features use.
namespace ResourceExtension {

AssetHandle LoadSprite(const std::string& spriteName, const std::string& atlasName, std::function<void(Sprite)> success,
                       LoadAssetFailureCallback failure = nullptr);
AssetHandle LoadGeneralSprite(const std::string& spriteName, std::function<void(Sprite)> success,
                              LoadAssetFailureCallback failure = nullptr);

} // namespace ResourceExtension
