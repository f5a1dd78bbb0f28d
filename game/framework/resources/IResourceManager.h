#pragma once

#include "game/framework/resources/AssetHandle.h"

#include <any>
#include <functional>
#include <string>
#include <typeinfo>
#include <vector>

class Placed;

// What is asked of the loader of assets. The resource component is its only caller; names come to it as they are to be
// loaded.
class IResourceManager {
public:
    using AssetSuccess = std::function<void(const std::any& asset)>;

    virtual ~IResourceManager() = default;
    virtual void Init(std::function<void()> finishAction) = 0;

    // What is on the device
    virtual std::string GetAssetName(const std::string& assetName) const = 0; // weak devices may have a lighter one
    virtual std::string GetAddressNameByAbName(const std::string& abName) const = 0;
    virtual bool IsHaveAsset(const std::string& assetName) const = 0;
    virtual void RecordDownloadAsset(const std::string& assetName) = 0;
    virtual void RefreshDownloadCache(std::function<void()> finishAction) = 0;
    virtual int GetTimeOutByKey(const std::string& key) const = 0; // seconds

    // Assets
    virtual std::any LoadAsset(const std::string& assetName, const std::type_info& type, AssetHandle* handle) = 0;
    virtual AssetHandle LoadAssetAsync(const std::string& assetName, const std::type_info& type, AssetSuccess success,
                                       LoadAssetFailureCallback failure) = 0;
    virtual SceneObject* InstantiateSync(const std::string& assetName, const Placed* parent, AssetHandle* handle) = 0;
    virtual AssetHandle InstantiateAsync(const std::string& assetName, const Placed* parent,
                                         InstantiateAssetSuccessCallback success, LoadAssetFailureCallback failure) = 0;
    virtual std::vector<std::string> GetResourceLocations(const std::string& packageName) const = 0;
    virtual bool IsAssetLoading(const AssetHandle& handle) const = 0;
    virtual void Release(const AssetHandle& handle) = 0;
    virtual void ReleaseInstance(SceneObject* instance) = 0;
    virtual void Clear() = 0;
    virtual void ClearDependencyCacheAsync(const std::string& packageName) = 0;
};
