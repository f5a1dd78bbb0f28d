/*
 * Keeps scene objects for reuse under the names of their assets. Register adds one, Spawn takes an
 * idle one and Unspawn gives it back. Idle ones whose time is up are let go when a return finds
 * the pool over its capacity, when a limit changes, or when Update has counted a full interval.
 * Apart from the destructor, whatever releases objects goes through ReleaseWhere, which spares
 * those in use.
 */
#include "game/framework/pools/ObjectPool.h"

#include "engine/core/Clock.h"
#include "game/framework/Log.h"

#include <algorithm>
#include <stdexcept>

ObjectPool::ObjectPool(std::string name, PooledKind kind, const ObjectPoolSettings& settings)
    : name(std::move(name)), kind(kind), settings(settings)
{
}

ObjectPool::~ObjectPool()
{
    // The list is emptied before the first Release, so a call back into the pool finds nothing
    // there. Objects in use go as well.
    for (const std::unique_ptr<ObjectBase>& object : std::exchange(objects, {}))
        object->Release(true);
    Log::Info("Shutdown {0} success", name);
}

int ObjectPool::CanReleaseCount() const
{
    return static_cast<int>(std::ranges::count_if(objects, [](const auto& object) { return !object->IsInUse(); }));
}

void ObjectPool::SetCapacity(int capacity)
{
    if (capacity < 0)
        return Log::Error("Capacity is invalid");
    // Setting the same value again releases nothing. Any change, even to a larger capacity, lets
    // go of what has expired.
    if (std::exchange(settings.capacity, capacity) != capacity)
        Release();
}

void ObjectPool::SetExpireTime(float seconds)
{
    if (seconds < 0)
        return Log::Error("ExpireTime is invalid.");
    if (std::exchange(settings.expireTime, seconds) != seconds)
        Release();
}

ObjectBase& ObjectPool::Register(std::string assetName, SceneObject& target, bool spawned)
{
    if (assetName.empty())
        Log::Error("Object key is invalid.");
    ObjectBase& object = *objects.emplace_back(kind.make());
    object.name = std::move(assetName);
    object.target = target;
    object.lastUseTime = Clock::Get().RealTime();
    // Taking it here counts as its first use and runs OnSpawn, after the name and target are set.
    if (spawned)
        Take(object);
    return object;
}

ObjectBase* ObjectPool::Spawn(std::string_view assetName)
{
    // Entries whose scene object was destroyed are dropped, in use or not, so they no longer count
    // towards the capacity.
    std::erase_if(objects, [](const auto& object) { return !object->Target(); });
    ObjectBase* object = FindIdle(assetName);
    if (object)
        Take(*object);
    return object;
}

void ObjectPool::Take(ObjectBase& object)
{
    object.isInUse = true;
    ++object.spawnCount;
    object.lastUseTime = Clock::Get().RealTime();
    object.OnSpawn();
}

void ObjectPool::Unspawn(const SceneObject& target)
{
    ObjectBase* object = Find(target);
    if (!object)
        return Log::Error("Can not find target in object pool {0}", target.Name());
    if (!object->IsInUse())
        return Log::Warning("object {0} is not in use", object->Name());
    // OnUnspawn runs while the object still counts as in use, so a release that it sets off cannot
    // let this object go.
    object->OnUnspawn();
    object->lastUseTime = Clock::Get().RealTime();
    object->isInUse = false;
    // The capacity is no hard limit: with 51 objects, a capacity of 50 and an expire time of 12,
    // nothing goes if all were used within the last 12 seconds.
    if (Count() > settings.capacity)
        Release();
}

bool ObjectPool::ReleaseObject(const SceneObject& target)
{
    return ReleaseWhere([&](const ObjectBase& object) { return object.Target() == &target; }) > 0;
}

void ObjectPool::Release()
{
    double now = Clock::Get().RealTime();
    ReleaseWhere([&](const ObjectBase& object) { return now - object.LastUseTime() >= settings.expireTime; });
}

void ObjectPool::Release(int toReleaseCount, const ReleaseObjectFilterCallback& filter)
{
    if (!filter)
        throw std::invalid_argument("Release object filter callback is invalid.");
    std::vector<ObjectBase*> idle;
    for (const std::unique_ptr<ObjectBase>& object : objects)
        if (!object->IsInUse())
            idle.push_back(object.get());
    // A point in time, not a span: at real time 100 with an expire time of 12 it is 88, and
    // whatever was last used at 88 or before has expired.
    const double expireTime = Clock::Get().RealTime() - settings.expireTime;
    // The count is negative while the pool is below its capacity, so the filter gets 0 instead.
    const std::vector<ObjectBase*> chosen = filter(idle, std::max(toReleaseCount, 0), expireTime);
    // The chosen pointers are only compared by address, and an object taken while the filter ran
    // is still kept.
    ReleaseWhere([&chosen](const ObjectBase& object) { return std::ranges::count(chosen, &object) > 0; });
}

void ObjectPool::ReleaseAllUnused()
{
    // The next automatic release is then a full interval away.
    sinceAutoRelease = 0;
    ReleaseWhere([](const ObjectBase&) { return true; });
}

void ObjectPool::Update(float realElapseSeconds)
{
    sinceAutoRelease += realElapseSeconds;
    if (sinceAutoRelease < settings.autoReleaseInterval)
        return;
    sinceAutoRelease = 0;
    Release();
}

ObjectBase* ObjectPool::FindIdle(std::string_view assetName) const
{
    for (const std::unique_ptr<ObjectBase>& object : objects)
        if (!object->IsInUse() && object->Name() == assetName && object->Target())
            return object.get();
    return nullptr;
}

ObjectBase* ObjectPool::Find(const SceneObject& target) const
{
    for (const std::unique_ptr<ObjectBase>& object : objects)
        if (object->Target() == &target)
            return object.get();
    return nullptr;
}

// They leave the list first: letting one go may call back into the pool.
template <class Condition> int ObjectPool::ReleaseWhere(Condition condition)
{
    // Being in use outweighs the condition. That is why ReleaseAllUnused can pass one that is
    // always true, and why ReleaseObject returns false for an object in use.
    auto isKept = [&](const auto& object) { return object->IsInUse() || !condition(*object); };
    // Stable, so those that stay keep their order, and FindIdle goes on handing out the earliest
    // match.
    auto leaving = std::stable_partition(objects.begin(), objects.end(), isKept);
    std::vector<std::unique_ptr<ObjectBase>> released(std::make_move_iterator(leaving),
                                                      std::make_move_iterator(objects.end()));
    objects.erase(leaving, objects.end());
    for (const std::unique_ptr<ObjectBase>& object : released)
        object->Release(false);
    return static_cast<int>(released.size());
}
