/*
 * Stands between the game and the asset loader: it turns asset names into those to be loaded with
 * Mapped, then forwards the request to the manager. On top of that it places new instances in the
 * world, works out which assets still need downloading and records finished downloads. WhenCreated
 * fetches the manager and has to run before anything else here. Whoever receives a handle gives it
 * back through Release.
 */
#include "game/framework/resources/ResourceComponent.h"

#include "engine/render/Sprite.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/DownloadEventArgs.h"
#include "game/framework/events/EventComponent.h"

COMPONENT(ResourceComponent)

namespace {

// Passes null through, so the synchronous overloads can wrap their result directly. The rotation
// asked for is the world's, while SetRotation wants it relative to the parent: 45 degrees below a
// parent turned by 90 sets -45.
SceneObject* Put(SceneObject* instance, Vec3 position, float rotation)
{
    if (!instance)
        return nullptr;
    instance->SetWorldPosition(position);
    instance->SetRotation(rotation - instance->Parent()->WorldRotation());
    return instance;
}

} // namespace

void ResourceComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    manager = &GameFrameworkEntry::GetModule<IResourceManager>();
}

void ResourceComponent::Init(std::function<void()> finishAction)
{
    manager->Init(WhileAlive(this, [this, finishAction = std::move(finishAction)] {
        // Set before the action runs, so the action already finds the component initialised.
        isInitSuccess = true;
        AnviloUtility::InvokeSafely(finishAction);
    }));
    // Subscribed outside the callback, so the subscription does not depend on the manager having
    // finished.
    GameManager::Event().Subscribe(DownloadSuccessEventArgs::EventId, {this, &ResourceComponent::OnDownloadSuccess});
}

void ResourceComponent::OnDownloadSuccess(Object*, GameEventArgs& e)
{
    // Under the name it was asked for: on a weak device that is the lighter asset's.
    manager->RecordDownloadAsset(Mapped(static_cast<DownloadSuccessEventArgs&>(e).DownloadKey));
}

std::string ResourceComponent::GetAddressNameByAbName(const std::string& name) const
{
    return manager->GetAddressNameByAbName(Mapped(name));
}

std::string ResourceComponent::GetAddressToDownload(const std::string& name) const
{
    // The name goes in as it came, since GetAddressNameByAbName maps it itself. An empty address
    // falls back to the mapped name.
    std::string address = GetAddressNameByAbName(name);
    return address.empty() ? Mapped(name) : address;
}

// Returns the mapped names of missing assets in the order given, duplicates included. A limit
// below 1 means no limit; with a limit of 2 and five missing, the first two are returned.
std::vector<std::string> ResourceComponent::GetNeedDownloadAssets(const std::vector<std::string>& abNames,
                                                                  int limit) const
{
    std::vector<std::string> missing;
    for (const std::string& name : abNames)
        if (!IsHaveAsset(name) && (limit < 1 || static_cast<int>(missing.size()) < limit))
            missing.push_back(Mapped(name));
    return missing;
}

// Gives names, not a size. The limit of 0 takes all that are missing, and the set sorts them and
// drops duplicates, so two names that map to one asset count once.
std::set<std::string> ResourceComponent::GetNeedDownLoadAssetSize(const std::vector<std::string>& downloadNames) const
{
    std::vector<std::string> missing = GetNeedDownloadAssets(downloadNames, 0);
    return {missing.begin(), missing.end()};
}

void ResourceComponent::RefreshDownloadCache(std::function<void()> finishAction)
{
    manager->RefreshDownloadCache(std::move(finishAction));
}

SceneObject* ResourceComponent::InstantiateSync(const std::string& assetName, const Placed* parent)
{
    // No handle is asked for; a caller who wants one for Release uses the overload that takes it.
    return manager->InstantiateSync(Mapped(assetName), parent, nullptr);
}

SceneObject* ResourceComponent::InstantiateSync(const std::string& assetName, const Placed* parent, AssetHandle& handle)
{
    return manager->InstantiateSync(Mapped(assetName), parent, &handle);
}

AssetHandle ResourceComponent::InstantiateAsync(const std::string& assetName, const Placed* parent,
                                                InstantiateAssetSuccessCallback success,
                                                LoadAssetFailureCallback failure)
{
    return manager->InstantiateAsync(Mapped(assetName), parent, std::move(success), std::move(failure));
}

SceneObject* ResourceComponent::InstantiateSync(const std::string& assetName, Vec3 position, float rotation,
                                                const Placed* parent)
{
    return Put(InstantiateSync(assetName, parent), position, rotation);
}

SceneObject* ResourceComponent::InstantiateSync(const std::string& assetName, Vec3 position, float rotation,
                                                const Placed* parent, AssetHandle& handle)
{
    return Put(InstantiateSync(assetName, parent, handle), position, rotation);
}

AssetHandle ResourceComponent::InstantiateAsync(const std::string& assetName, Vec3 position, float rotation,
                                                const Placed* parent, InstantiateAssetSuccessCallback success,
                                                LoadAssetFailureCallback failure)
{
    // Position and rotation are copied, as the instance may arrive after this call has returned.
    // It is placed before success runs, so the callback finds it where it belongs.
    auto arrived = [=, success = std::move(success)](SceneObject& instance) {
        Put(&instance, position, rotation);
        AnviloUtility::InvokeSafely(success, instance);
    };
    // The name is passed on unmapped, because the overload called here maps it.
    return InstantiateAsync(assetName, parent, std::move(arrived), std::move(failure));
}

// Answers before it returns, through either success or failure. An empty name is treated as a
// caller's mistake and throws instead of reaching failure.
void ResourceComponent::LoadResourceLocationsAsync(const std::string& packageName,
                                                   std::function<void(const std::vector<std::string>&)> success,
                                                   LoadAssetFailureCallback failure)
{
    if (packageName.empty())
        throw std::invalid_argument("Asset name is invalid:" + packageName);
    std::vector<std::string> locations = manager->GetResourceLocations(packageName);
    if (!locations.empty())
        AnviloUtility::InvokeSafely(success, locations);
    else
        AnviloUtility::InvokeSafely(failure, LoadResourceStatus::AssetError, "No " + packageName + " Asset!");
}

void ResourceComponent::Release(AssetHandle& handle)
{
    manager->Release(handle);
    // Blanks the caller's handle, so IsValid is false from now on. Other copies of it keep their
    // id and must not be released again.
    handle = {};
}

// Leaves the handles as they are, unlike the overload for a single one, so the caller has to drop
// the list afterwards.
void ResourceComponent::Release(const std::vector<AssetHandle>& handles)
{
    for (const AssetHandle& handle : handles)
        manager->Release(handle);
}

AssetHandle ResourceExtension::LoadSprite(const std::string& spriteName, const std::string& atlasName,
                                          std::function<void(Sprite)> success, LoadAssetFailureCallback failure)
{
    // A sprite is addressed inside its atlas by brackets: "coin" in "GeneralAtlas" becomes
    // "GeneralAtlas[coin]".
    return GameManager::Resource().LoadAssetAsync<Sprite>(atlasName + "[" + spriteName + "]", std::move(success),
                                                          std::move(failure));
}

AssetHandle ResourceExtension::LoadGeneralSprite(const std::string& spriteName, std::function<void(Sprite)> success,
                                                 LoadAssetFailureCallback failure)
{
    return LoadSprite(spriteName, "GeneralAtlas", std::move(success), std::move(failure));
}
