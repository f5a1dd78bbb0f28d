/*
 * Loads assets and instantiates layouts, either at once or by a queue whose places are counted in
 * running. A queued request gets its handle in Enqueue, waits in waiting, is begun by StartTask
 * and comes back through Finish, which delivers it or fails it and lets the next one start. The
 * handle's id is the thread through all of this: it keys loading while the work goes on and live
 * once there is something to hold. Loads made at once skip the queue and read directly; without a
 * handle, assets are kept by name and type in anonymous.
 */
#include "game/resources/ResourceManager.h"

#include "engine/assets/Assets.h"
#include "engine/assets/PreparedLayouts.h"
#include "engine/audio/AudioClip.h"
#include "engine/render/Material.h"
#include "engine/render/ShaderText.h"
#include "engine/scene/Layout.h"
#include "engine/scene/Scene.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/device/AnviloVersionAbCacheGuard.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/tasks/TaskComponent.h"
#include "services/content/ContentDelivery.h"

MODULE_BEHIND(IResourceManager, ResourceManager)

namespace {

int ConcurrentLoads()
{
    switch (SystemInfoManager::DeviceType()) {
    case DeviceType::High:
        return 5;
    case DeviceType::Normal:
        return 3;
    default:
        return 2;
    }
}

// Callers never hear of a result within their own call.
void Later(Action action)
{
    GameManager::Task().AddDelayTriggerTask(0, std::move(action));
}

} // namespace

ResourceManager::ResourceManager() : maxConcurrentLoad(ConcurrentLoads())
{
    Log::Info("[ResourceLoader] {0} loads at a time", maxConcurrentLoad);
}

void ResourceManager::Update(float, float)
{
    if (ContentDelivery::Exists()) {
        ContentDelivery::Get().Update();
        if (ContentDelivery::Get().RemoveDamaged()) {
            anonymous.clear();
            cache.RefreshDownloadCache(nullptr);
        }
    }
    TryStartNextLoad();
}

void ResourceManager::Shutdown()
{
    // Waiting requests are dropped without a word to their failure callbacks. Emptying loading is
    // what stops late work: Finish finds no entry and returns before it subtracts from running, so
    // running stays at 0. serialId goes on counting, so an old id cannot match a later load.
    waiting.clear();
    loading.clear();
    running = 0;
    anonymous.clear();
    shortSounds.clear();
    live.clear();
}

void ResourceManager::Init(std::function<void()> finishAction)
{
    AnviloVersionAbCacheGuard::CheckAndClearAbCacheIfAnviloVersionChanged();
    cache.Initialize([finishAction = std::move(finishAction)] {
        GameManager::Task().AddDelayTriggerTask(0, finishAction); // not with what is saved: the player sees nothing yet
    });
}

std::string ResourceManager::GetAssetName(const std::string& assetName) const
{
    return cache.GetAssetName(assetName);
}

std::string ResourceManager::GetAddressNameByAbName(const std::string& abName) const
{
    return cache.GetAddressName(abName);
}

std::any ResourceManager::Read(const std::string& name, const std::type_info& type)
{
    // The type picks the source. Nothing found gives an empty any, a type not listed here throws;
    // both callers, LoadAsset and DeliverAsset, read inside Guarded.
    Assets& assets = Assets::Get();
    if (type == typeid(Sprite)) {
        Sprite sprite = assets.LoadSprite(name);
        // An any that holds a null sprite would still count as having a value, and the callers
        // test has_value.
        return sprite ? std::any(sprite) : std::any();
    }
    if (type == typeid(std::shared_ptr<const AudioClip>)) {
        if (auto known = shortSounds.find(name); known != shortSounds.end())
            return known->second;
        return Keep(name, AudioClip::Load(assets.LoadData(AssetKind::Sound, name)));
    }
    if (type == typeid(std::shared_ptr<const Material>))
        return ShaderText::Find(name) ? std::any(std::make_shared<const Material>(name)) : std::any();
    if (type == typeid(std::string)) {
        for (AssetKind kind : {AssetKind::Data, AssetKind::Text, AssetKind::Level})
            if (assets.Has(kind, name))
                return assets.LoadText(kind, name);
        return {};
    }
    throw std::invalid_argument("No define Asset Type");
}

std::any ResourceManager::Keep(const std::string& name, std::shared_ptr<const AudioClip> clip)
{
    if (!clip)
        return {};
    // Streamed clips are handed on without being kept. If two loads of one short sound overlap,
    // emplace leaves the first in the map and the second caller gets a clip of its own.
    if (!clip->IsStreamed())
        shortSounds.emplace(name, clip);
    return clip;
}

std::any ResourceManager::LoadAsset(const std::string& assetName, const std::type_info& type, AssetHandle* handle)
{
    // The type is part of the key, so one name asked for as a Sprite and as a string makes two
    // entries.
    const std::string key = assetName + "#" + type.name();
    if (auto kept = anonymous.find(key); !handle && kept != anonymous.end())
        return kept->second;
    if (handle)
        *handle = NewHandle(assetName);
    std::any asset;
    Guarded("LoadAsset " + assetName, [&] { asset = Read(assetName, type); });
    if (!asset.has_value()) {
        Log::Error("LoadAsset无效句柄：assetName：" + assetName);
        return {};
    }
    if (handle)
        live[handle->id] = {assetName, asset, {}};
    else
        anonymous[key] = asset;
    return asset;
}

AssetHandle ResourceManager::LoadAssetAsync(const std::string& assetName, const std::type_info& type,
                                            AssetSuccess success, LoadAssetFailureCallback failure)
{
    LoadTask task;
    task.handle.name = assetName;
    task.type = &type;
    task.loadSuccess = std::move(success);
    task.failure = std::move(failure);
    return Enqueue(std::move(task));
}

AssetHandle ResourceManager::InstantiateAsync(const std::string& assetName, const Placed* parent,
                                              InstantiateAssetSuccessCallback success, LoadAssetFailureCallback failure)
{
    LoadTask task;
    task.handle.name = assetName;
    task.instantiateSuccess = std::move(success);
    task.failure = std::move(failure);
    // Remembers that a parent was asked for; once parent has gone null, Finish could not tell that
    // from a request without one.
    task.hasParent = parent;
    if (parent)
        task.parent = parent->ThisObject();
    return Enqueue(std::move(task));
}

AssetHandle ResourceManager::Enqueue(LoadTask task)
{
    if (task.handle.name.empty())
        throw std::invalid_argument("Asset name is invalid.");
    task.handle = NewHandle(task.handle.name);
    // Copied now, because the task is moved into the queue and may be started, or even failed,
    // before this returns.
    AssetHandle handle = task.handle;
    waiting.push_back(std::move(task));
    TryStartNextLoad();
    return handle;
}

void ResourceManager::TryStartNextLoad()
{
    // Sprites at hand do not raise running, so they pass in a row: with 2 places free, three such
    // sprites and then two sounds all start in one go. Once the places are full, such a sprite
    // waits too.
    while (running < maxConcurrentLoad && !waiting.empty()) {
        LoadTask task = std::move(waiting.front());
        waiting.pop_front();
        StartTask(std::move(task));
    }
}

void ResourceManager::StartTask(LoadTask task)
{
    const std::string name = task.handle.name;
    if (!cache.IsHaveAsset(name)) {
        Log::Warning("Asset {0} Need download", name);
        Fail(task, LoadResourceStatus::NotExist, "Get Asset " + name + " GetDownloadSize Error");
        return;
    }
    // Entered before the work begins, for Finish drops a task whose id it cannot find.
    loading[task.handle.id] = false;
    const bool isSprite = task.type && *task.type == typeid(Sprite);
    task.isAtHand = isSprite && Assets::Get().IsReady(name);
    // Adds 1 unless the sprite is at hand; Finish subtracts by the same flag, so isAtHand must be
    // settled before the task is copied into a callback.
    running += !task.isAtHand;
    if (isSprite)
        Assets::Get().Prepare(name, WhileAlive(&GameManager::Task(), [this, task] { Finish(task); }));
    else if (!task.type)
        StartLayout(std::move(task));
    else if (*task.type == typeid(std::shared_ptr<const AudioClip>) && !shortSounds.contains(name))
        StartSound(std::move(task));
    else
        Later([this, task] { Finish(task); });
}

void ResourceManager::StartLayout(LoadTask task)
{
    const Action finish = WhileAlive(&GameManager::Task(), [this, task] { Finish(task); });
    const Action prepare = [name = task.handle.name, finish] { PrepareLayouts({name}, finish); };
    if (Lateness > 0 && GameManager::HasTask())
        GameManager::Task().AddDelayTriggerTask(Lateness, prepare);
    else
        prepare();
}

// To read and decode one takes longer than a frame has.
void ResourceManager::StartSound(LoadTask task)
{
    task.read = std::make_shared<std::any>();
    const auto clip = std::make_shared<std::shared_ptr<const AudioClip>>();
    // The first action fills the shared clip and leaves the members alone; Keep changes
    // shortSounds in the second. A clip that could not be read leaves an empty any in task.read,
    // so DeliverAsset reports a failure and does not read again.
    Assets::Get().DoBeside(
        [clip, name = task.handle.name] { *clip = AudioClip::Load(Assets::Get().LoadData(AssetKind::Sound, name)); },
        WhileAlive(&GameManager::Task(), [this, clip, task] {
            *task.read = Keep(task.handle.name, std::move(*clip));
            Finish(task);
        }));
}

void ResourceManager::Finish(const LoadTask& task)
{
    const std::string& name = task.handle.name;
    auto started = loading.find(task.handle.id);
    if (started == loading.end())
        return; // everything was shut down
    // Released by its handle, or its parent was destroyed while it loaded.
    bool wasReleased = started->second || (task.hasParent && !task.parent);
    // Entry and place are given up before any callback runs: a request made inside the success
    // callback can use the free place, and a Release there finds the live entry.
    loading.erase(started);
    running -= !task.isAtHand;
    if (wasReleased)
        Fail(task, LoadResourceStatus::AssetRelease, "Asset '" + name + "' has release");
    else if (!(task.type ? DeliverAsset(task) : DeliverInstance(task)))
        Fail(task, LoadResourceStatus::AssetError, "Can not load asset '" + name + "'");
    TryStartNextLoad();
}

bool ResourceManager::DeliverAsset(const LoadTask& task)
{
    const std::string& name = task.handle.name;
    std::any asset;
    Guarded("[ResourceLoader] " + name, [&] { asset = task.read ? *task.read : Read(name, *task.type); });
    if (!asset.has_value())
        return false;
    live[task.handle.id] = {name, asset, {}};
    AnviloUtility::InvokeSafely(task.loadSuccess, asset);
    return true;
}

bool ResourceManager::DeliverInstance(const LoadTask& task)
{
    const std::string& name = task.handle.name;
    SceneObject* instance = nullptr;
    if (!Guarded("[ResourceLoader] " + name, [&] { instance = &Instantiate(name, task.parent.Get()); }))
        return false;
    // An empty asset marks this entry as an instance; Clear goes by that.
    live[task.handle.id] = {name, {}, instance};
    AnviloUtility::InvokeSafely(task.instantiateSuccess, *instance);
    return true;
}

void ResourceManager::Fail(const LoadTask& task, LoadResourceStatus status, const std::string& message)
{
    // The callback and message are copied, for the task may be gone when this runs.
    if (task.failure)
        Later([failure = task.failure, status, message] { failure(status, message); });
}

SceneObject* ResourceManager::InstantiateSync(const std::string& assetName, const Placed* parent, AssetHandle* handle)
{
    if (handle)
        *handle = NewHandle(assetName);
    try {
        SceneObject& instance = Instantiate(assetName, parent);
        if (handle)
            live[handle->id] = {assetName, {}, instance};
        return &instance;
    } catch (const std::exception& error) {
        Log::Error("InstantiateSync:" + std::string(error.what()));
        return nullptr;
    }
}

std::vector<std::string> ResourceManager::GetResourceLocations(const std::string& packageName) const
{
    std::vector<std::string> keys =
        ContentDelivery::Exists() ? ContentDelivery::Get().KeysOf(packageName) : std::vector<std::string>();
    if (keys.empty() && Assets::Get().Has(packageName))
        keys.push_back(packageName);
    return keys;
}

bool ResourceManager::IsAssetLoading(const AssetHandle& handle) const
{
    // A released load still counts until Finish removes it.
    return loading.contains(handle.id) ||
           std::any_of(waiting.begin(), waiting.end(), [&](const LoadTask& task) { return task.handle == handle; });
}

void ResourceManager::Release(const AssetHandle& handle)
{
    if (!handle.IsValid())
        return;
    for (auto task = waiting.begin(); task != waiting.end(); ++task)
        if (task->handle == handle) {
            // Told before the erase, which ends the task's life; the return keeps the loop off the
            // invalid iterator.
            Fail(*task, LoadResourceStatus::AssetRelease, "Asset '" + handle.name + "' has release");
            waiting.erase(task);
            return;
        }
    // Work under way is not broken off; the mark makes Finish fail it instead of delivering.
    if (auto started = loading.find(handle.id); started != loading.end())
        started->second = true;
    if (auto found = live.find(handle.id); found != live.end()) {
        // Taken out of the map first, so that whatever Destroy sets off finds no entry for it.
        Ref<SceneObject> instance = found->second.instance;
        live.erase(found);
        if (instance)
            instance->Destroy();
    }
}

void ResourceManager::ReleaseInstance(SceneObject* instance)
{
    if (!instance)
        return;
    // Found by object, as the caller may have no handle; an instance made without one has no entry
    // and is just destroyed.
    std::erase_if(live, [instance](const auto& entry) { return entry.second.instance == instance; });
    instance->Destroy();
}

// What was destroyed by others needs its handle no more.
void ResourceManager::Clear()
{
    std::erase_if(live, [](const auto& entry) { return !entry.second.asset.has_value() && !entry.second.instance; });
}

void ResourceManager::ClearDependencyCacheAsync(const std::string& packageName)
{
    if (ContentDelivery::Exists())
        ContentDelivery::Get().ClearCache(packageName);
    cache.RefreshDownloadCache(nullptr);
}
