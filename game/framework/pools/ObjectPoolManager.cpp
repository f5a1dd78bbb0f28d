/*
 * Owns the object pools by name and passes updates and release requests on to each of them.
 * Creating a pool under a taken name gives back the existing one, provided that its type matches.
 * The pointers handed out are borrowed and end with the pool.
 */
#include "game/framework/pools/ObjectPoolManager.h"

#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/Log.h"
#include "game/framework/TypeName.h"

MODULE(ObjectPoolManager)

void ObjectPoolManager::Update(float, float realElapseSeconds)
{
    // Pools are driven by real time; the first argument is ignored.
    for (auto& [name, pool] : pools)
        pool->Update(realElapseSeconds);
}

// The pools are out of reach before their objects go.
void ObjectPoolManager::Shutdown()
{
    auto leaving = std::exchange(pools, {});
}

std::vector<ObjectPool*> ObjectPoolManager::GetAllObjectPools() const
{
    std::vector<ObjectPool*> all;
    for (const auto& [name, pool] : pools)
        all.push_back(pool.get());
    return all;
}

ObjectPool* ObjectPoolManager::FindObjectPool(const std::string& name) const
{
    auto found = pools.find(name);
    return found == pools.end() ? nullptr : found->second.get();
}

ObjectPool* ObjectPoolManager::GetObjectPool(const std::string& name, std::type_index type) const
{
    ObjectPool* pool = FindObjectPool(name);
    // A missing pool gives null silently, a pool of another type gives null with a log line.
    if (!pool || pool->ObjectType() == type)
        return pool;
    Log::Info("GetObjectPool:{0} holds {1}, not {2}", name, TypeName(pool->ObjectType()), TypeName(type));
    return nullptr;
}

ObjectPool* ObjectPoolManager::CreateObjectPool(const std::string& name, PooledKind kind,
                                                const ObjectPoolSettings& settings)
{
    if (HasObjectPool(name)) {
        Log::Info("Already exist object pool '{0}'.", name);
        // The existing pool keeps its own settings; those passed in are dropped.
        return GetObjectPool(name, kind.type);
    }
    auto& pool = pools[name] = std::make_unique<ObjectPool>(name, kind, settings);
    Log::Info("create {0} success", name);
    return pool.get();
}

bool ObjectPoolManager::DestroyObjectPool(const std::string& name)
{
    // extract takes the entry out of the map first, so the pool can no longer be found while it is
    // being destroyed.
    return !pools.extract(name).empty();
}

void ObjectPoolManager::Release()
{
    for (auto& [name, pool] : pools)
        pool->Release();
}

void ObjectPoolManager::ReleaseAllUnused()
{
    for (auto& [name, pool] : pools)
        pool->ReleaseAllUnused();
}
