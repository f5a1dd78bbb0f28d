#pragma once

#include "game/framework/GameFrameworkComponent.h"
#include "game/framework/pools/ObjectPoolManager.h"
#include "game/framework/resources/AssetHandle.h"

#include <functional>
#include <string>

// GameManager::ObjectPool(): scene objects that come and go often, such as tiles and effects, are parked in named pools
// and used again. T is the kind of thing a pool holds; positions and rotations (degrees, about z) are the world's.
//
//     GameManager::ObjectPool().SpawnWithRecycle<EffectObject>("GoodJobFlyEffect", GoodJobFlyPool, 2, place, 0, parent,
//                                                              nullptr);
//
// Most effects need no pool of their own: Effects::Show.
class ObjectPoolComponent : public GameFrameworkComponent {
public:
    template <class T> using SpawnAction = std::function<void(T&)>;
    using FinishAction = std::function<void(SceneObject&)>;

    int Count() const { return manager->Count(); }
    bool HasObjectPool(const std::string& poolName) const { return manager->HasObjectPool(poolName); }
    template <class T> ObjectPool* GetObjectPool(const std::string& poolName) const
    {
        return manager->GetObjectPool(poolName, typeid(T));
    }
    template <class T>
    ObjectPool* CreateObjectPool(const std::string& poolName, const ObjectPoolSettings& settings = {})
    {
        return manager->CreateObjectPool(poolName, PooledKind::Of<T>(), settings);
    }
    template <class T>
    ObjectPool* CreateObjectPool(const std::string& poolName, float autoReleaseInterval, int capacity, float expireTime)
    {
        return CreateObjectPool<T>(poolName, {autoReleaseInterval, capacity, expireTime});
    }
    bool DestroyObjectPool(const std::string& poolName) { return manager->DestroyObjectPool(poolName); }
    void DestroyAllObjectPool() { manager->Shutdown(); }
    void Release();
    void ReleaseAllUnused();

    // Makes inactive objects ahead of their use, one every few frames. Without a parent they stand below this
    // component. The handle is that of the first, which the others are copied from.
    template <class T>
    AssetHandle PreloadObjectPool(const std::string& poolName, const std::string& assetName, const Placed* parent,
                                  int preloadNum, FinishAction finishAction = nullptr)
    {
        return Preload(poolName, PooledKind::Of<T>(), {}, assetName, parent, preloadNum, std::move(finishAction));
    }
    template <class T>
    AssetHandle PreloadObjectPool(const std::string& poolName, const std::string& assetName, float autoReleaseInterval,
                                  float expireTime, const Placed* parent, int preloadNum,
                                  FinishAction finishAction = nullptr)
    {
        return Preload(poolName, PooledKind::Of<T>(), {autoReleaseInterval, 0, expireTime}, assetName, parent,
                       preloadNum, std::move(finishAction));
    }

    // Takes an idle object, else instantiates one, which takes a while. It is as active as it was left: the action
    // shows it.
    template <class T>
    void Spawn(const std::string& assetName, const std::string& poolName, Vec3 position, float rotation,
               const Placed* parent, SpawnAction<T> completeAction)
    {
        if (ObjectPool* pool = GetOrCreate<T>(poolName))
            Spawn<T>(assetName, *pool, position, rotation, parent, std::move(completeAction));
    }
    template <class T>
    void Spawn(const std::string& assetName, ObjectPool& pool, Vec3 position, float rotation, const Placed* parent,
               SpawnAction<T> completeAction)
    {
        SpawnFrom(pool, assetName, {position, rotation, parent}, Plain(std::move(completeAction)));
    }
    // The action has been called when this returns.
    template <class T>
    void SpawnByImmediately(const std::string& assetName, const std::string& poolName, Vec3 position, float rotation,
                            const Placed* parent, SpawnAction<T> completeAction)
    {
        if (ObjectPool* pool = GetOrCreate<T>(poolName))
            SpawnByImmediately<T>(assetName, *pool, position, rotation, parent, std::move(completeAction));
    }
    template <class T>
    void SpawnByImmediately(const std::string& assetName, ObjectPool& pool, Vec3 position, float rotation,
                            const Placed* parent, SpawnAction<T> completeAction)
    {
        SpawnAtOnce(pool, assetName, {position, rotation, parent}, Plain(std::move(completeAction)));
    }
    // Shows the object for useTime seconds, then takes it back.
    template <class T>
    void SpawnWithRecycle(const std::string& assetName, const std::string& poolName, float useTime, Vec3 position,
                          float rotation, const Placed* parent, SpawnAction<T> completeAction)
    {
        if (ObjectPool* pool = GetOrCreate<T>(poolName))
            SpawnFor(useTime, *pool, assetName, {position, rotation, parent}, Plain(std::move(completeAction)));
    }

    // Hides the object and parks it. Without its pool it is destroyed.
    void Unspawn(const std::string& poolName, Placed& target);
    void Unspawn(ObjectPool& pool, Placed& target);

protected:
    void WhenCreated() override;

private:
    using Spawned = std::function<void(ObjectBase&)>;
    struct Place {
        Vec3 position;
        float rotation;
        Ref<SceneObject> parent;

        Place(Vec3 position, float rotation, const Placed* parent)
            : position(position), rotation(rotation), parent(parent ? &parent->ThisObject() : nullptr)
        {
        }
        void Put(SceneObject& object) const;
    };

    template <class T> ObjectPool* GetOrCreate(const std::string& poolName)
    {
        return HasObjectPool(poolName) ? GetObjectPool<T>(poolName) : CreateObjectPool<T>(poolName);
    }
    template <class T> static Spawned Plain(SpawnAction<T> action)
    {
        if (!action)
            return [](ObjectBase&) {};
        return [action = std::move(action)](ObjectBase& object) { action(static_cast<T&>(object)); };
    }
    bool SpawnIdle(ObjectPool& pool, const std::string& assetName, const Place& place, const Spawned& spawned);
    void SpawnFrom(ObjectPool& pool, const std::string& assetName, const Place& place, Spawned spawned);
    void SpawnAtOnce(ObjectPool& pool, const std::string& assetName, const Place& place, const Spawned& spawned);
    void SpawnFor(float useTime, ObjectPool& pool, const std::string& assetName, const Place& place, Spawned spawned);

    AssetHandle Preload(const std::string& poolName, PooledKind kind, ObjectPoolSettings settings,
                        const std::string& assetName, const Placed* parent, int preloadNum, FinishAction finishAction);
    struct Copying;
    void CopyNext(Copying copying);

    ObjectPoolManager* manager = nullptr;
    FIELDS(ObjectPoolComponent, GameFrameworkComponent)
};
