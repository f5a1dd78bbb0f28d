#pragma once

#include "game/framework/pools/ObjectBase.h"

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

// What a pool holds, and how one is made.
struct PooledKind {
    std::type_index type;
    std::unique_ptr<ObjectBase> (*make)();

    template <class T> static PooledKind Of()
    {
        return {typeid(T), []() -> std::unique_ptr<ObjectBase> { return std::make_unique<T>(); }};
    }
};

// Times are seconds of real time; an infinite one never comes.
struct ObjectPoolSettings {
    float autoReleaseInterval = 12;
    int capacity = 50;     // with more than that, each return looks for some to let go
    float expireTime = 12; // how long one lies idle before it may go
};

// Chooses which of the idle objects go. It is told how many are too many, and the real time at which those must have
// been used last that have lain idle for too long.
using ReleaseObjectFilterCallback = std::function<std::vector<ObjectBase*>(
    const std::vector<ObjectBase*>& candidateObjects, int toReleaseCount, double expireTime)>;

// Scene objects of one kind, in use and idle, found by the name of their asset. Those that lie idle for long are let
// go; those that others destroyed, for instance with the form they stood in, are forgotten.
class ObjectPool : public Object {
public:
    ObjectPool(std::string name, PooledKind kind, const ObjectPoolSettings& settings);
    ~ObjectPool() override;

    const std::string& Name() const { return name; }
    std::type_index ObjectType() const { return kind.type; }
    int Count() const { return static_cast<int>(objects.size()); }
    int CanReleaseCount() const; // idle ones
    float AutoReleaseInterval() const { return settings.autoReleaseInterval; }
    void SetAutoReleaseInterval(float seconds) { settings.autoReleaseInterval = seconds; }
    int Capacity() const { return settings.capacity; }
    void SetCapacity(int capacity);
    float ExpireTime() const { return settings.expireTime; }
    void SetExpireTime(float seconds);

    ObjectBase& Register(std::string assetName, SceneObject& target, bool spawned);
    bool CanSpawn(std::string_view assetName) const { return FindIdle(assetName); }
    ObjectBase* Spawn(std::string_view assetName); // null when all are in use
    void Unspawn(const SceneObject& target);
    bool ReleaseObject(const SceneObject& target); // false while it is in use
    void Release();                                // idle ones whose time is up
    void Release(const ReleaseObjectFilterCallback& filter) { Release(Count() - settings.capacity, filter); }
    void Release(int toReleaseCount, const ReleaseObjectFilterCallback& filter);
    void ReleaseAllUnused();
    void Update(float realElapseSeconds);

private:
    ObjectBase* FindIdle(std::string_view assetName) const;
    ObjectBase* Find(const SceneObject& target) const;
    void Take(ObjectBase& object);
    template <class Condition> int ReleaseWhere(Condition condition);

    std::string name;
    PooledKind kind;
    ObjectPoolSettings settings;
    std::vector<std::unique_ptr<ObjectBase>> objects; // in the order in which they came
    float sinceAutoRelease = 0;
};
