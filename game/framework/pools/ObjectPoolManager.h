/*
 * Keeps one pool per name, each for a single object type, and owns them all, so callers must not
 * delete the pointers they get.
 */
#pragma once

#include "game/framework/GameFrameworkModule.h"
#include "game/framework/pools/ObjectPool.h"

#include <map>
#include <memory>
#include <string>

// The module behind the object pools: keeps them by name.
class ObjectPoolManager : public GameFrameworkModule {
public:
    int Priority() const override { return 6; }
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override;

    int Count() const { return static_cast<int>(pools.size()); }
    bool HasObjectPool(const std::string& name) const { return pools.contains(name); }
    std::vector<ObjectPool*> GetAllObjectPools() const;
    // Finds a pool whatever its type, which is enough for giving an object back.
    ObjectPool* FindObjectPool(const std::string& name) const;
    ObjectPool* GetObjectPool(const std::string& name, std::type_index type) const; // null when it holds other things
    ObjectPool* CreateObjectPool(const std::string& name, PooledKind kind, const ObjectPoolSettings& settings);
    bool DestroyObjectPool(const std::string& name);
    void Release();
    void ReleaseAllUnused();

private:
    // Sorted by name, which is also the order of updates. Adding a pool leaves pointers to the
    // others valid.
    std::map<std::string, std::unique_ptr<ObjectPool>> pools;
};
