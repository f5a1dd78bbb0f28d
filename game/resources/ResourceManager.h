#pragma once

#include "engine/core/Ref.h"
#include "engine/scene/SceneObject.h"
#include "game/framework/GameFrameworkModule.h"
#include "game/framework/resources/IResourceManager.h"
#include "game/resources/ABCacheManager.h"

#include <any>
#include <deque>
#include <map>

class AudioClip;

// The loader behind the resource component. Requests wait in line; as many run at a time as the device can take. Each
// load and each instance has its own handle and lives until that is released.
class ResourceManager : public GameFrameworkModule, public IResourceManager {
public:
    ResourceManager();
    // For tests: seconds by which layouts come later, as on a weak phone.
    static inline float Lateness = 0; // of the process

    int Priority() const override { return 10; }
    void Update(float, float) override;
    void Shutdown() override;

    void Init(std::function<void()> finishAction) override;
    std::string GetAssetName(const std::string& assetName) const override;
    std::string GetAddressNameByAbName(const std::string& abName) const override;
    bool IsHaveAsset(const std::string& assetName) const override { return cache.IsHaveAsset(assetName); }
    void RecordDownloadAsset(const std::string& assetName) override { cache.AddOrUpdateAb(assetName); }
    void RefreshDownloadCache(std::function<void()> finishAction) override { cache.RefreshDownloadCache(finishAction); }
    int GetTimeOutByKey(const std::string& key) const override { return cache.GetDownloadTimeOut(key); }

    std::any LoadAsset(const std::string& assetName, const std::type_info& type, AssetHandle* handle) override;
    AssetHandle LoadAssetAsync(const std::string& assetName, const std::type_info& type, AssetSuccess success,
                               LoadAssetFailureCallback failure) override;
    SceneObject* InstantiateSync(const std::string& assetName, const Placed* parent, AssetHandle* handle) override;
    AssetHandle InstantiateAsync(const std::string& assetName, const Placed* parent,
                                 InstantiateAssetSuccessCallback success, LoadAssetFailureCallback failure) override;
    std::vector<std::string> GetResourceLocations(const std::string& packageName) const override;
    bool IsAssetLoading(const AssetHandle& handle) const override;
    void Release(const AssetHandle& handle) override;
    void ReleaseInstance(SceneObject* instance) override;
    void Clear() override;
    void ClearDependencyCacheAsync(const std::string& packageName) override;

private:
    // Exactly one of the two successes is set.
    struct LoadTask {
        AssetHandle handle;
        const std::type_info* type = nullptr;
        AssetSuccess loadSuccess;
        InstantiateAssetSuccessCallback instantiateSuccess;
        LoadAssetFailureCallback failure;
        Ref<SceneObject> parent;
        bool hasParent = false;
        bool isAtHand = false;          // takes no time, and so no place among those that run
        std::shared_ptr<std::any> read; // beside the game; null: it is read when it is delivered
    };
    struct Live {
        std::string name;
        std::any asset;
        Ref<SceneObject> instance;
    };

    AssetHandle NewHandle(const std::string& name) { return {++serialId, name}; }
    AssetHandle Enqueue(LoadTask task);
    void TryStartNextLoad();
    void StartTask(LoadTask task);
    void Finish(const LoadTask& task);
    void StartLayout(LoadTask task);
    void StartSound(LoadTask task);
    std::any Keep(const std::string& name, std::shared_ptr<const AudioClip> clip);
    bool DeliverAsset(const LoadTask& task); // false: it cannot be had
    bool DeliverInstance(const LoadTask& task);
    void Fail(const LoadTask& task, LoadResourceStatus status, const std::string& message);
    std::any Read(const std::string& name, const std::type_info& type); // empty when there is none

    ABCacheManager cache;
    std::map<int, Live> live;
    std::map<std::string, std::any> anonymous;                           // what was asked for without a handle
    std::map<std::string, std::shared_ptr<const AudioClip>> shortSounds; // all of them take a few megabytes
    std::deque<LoadTask> waiting;
    std::map<int, bool> loading; // started; true: released meanwhile
    int running = 0;             // of those
    int maxConcurrentLoad = 5;
    int serialId = 0;
};
