/*
 * Puts scene objects into use from named pools and takes them back. A spawn asks the pool for an
 * idle object first; failing that it instantiates the asset and registers the instance, and both
 * ways place the object before calling the caller's action. Timed spawns wrap that action so that
 * a delayed task brings the object back. Preloading fills a pool with one instantiated original
 * and clones of it, made one after another by delayed tasks. The pool may be destroyed while an
 * asset is loading, so the callbacks that wait for one hold it by Ref and test it first.
 */
#include "game/framework/pools/ObjectPoolComponent.h"

#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/tasks/TaskComponent.h"

COMPONENT(ObjectPoolComponent)

namespace {

constexpr float CopyInterval = 0.03f; // seconds of game time

} // namespace

void ObjectPoolComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    manager = &GameFrameworkEntry::GetModule<ObjectPoolManager>();
}

void ObjectPoolComponent::Release()
{
    Log::Info("Object pool release...");
    manager->Release();
}

void ObjectPoolComponent::ReleaseAllUnused()
{
    Log::Info("Object pool release all unused...");
    manager->ReleaseAllUnused();
}

void ObjectPoolComponent::Place::Put(SceneObject& object) const
{
    // SetRotation takes the angle relative to the parent, so the parent's world rotation comes
    // off: 90 degrees wanted below a parent turned by 30 sets 60. The object must already have its
    // final parent here.
    object.SetWorldPosition(position);
    object.SetRotation(rotation - object.Parent()->WorldRotation());
}

bool ObjectPoolComponent::SpawnIdle(ObjectPool& pool, const std::string& assetName, const Place& place,
                                    const Spawned& spawned)
{
    ObjectBase* object = pool.Spawn(assetName);
    if (!object)
        return false;
    // The parent is set before placing, since Put works out the rotation from it.
    object->Target()->SetParent(place.parent.Get(), false);
    place.Put(*object->Target());
    spawned(*object);
    return true;
}

void ObjectPoolComponent::SpawnFrom(ObjectPool& pool, const std::string& assetName, const Place& place, Spawned spawned)
{
    if (SpawnIdle(pool, assetName, place, spawned))
        return;
    // The pool is held by Ref and the rest by value, as the references passed in may be gone when
    // the asset arrives.
    auto arrived = [pool = Ref(pool), assetName, place, spawned = std::move(spawned)](SceneObject& instance) {
        if (!pool) // destroyed in the meantime, and nobody waits for the object any more
            return GameManager::Resource().ReleaseInstance(&instance);
        place.Put(instance);
        spawned(pool->Register(assetName, instance, true));
    };
    GameManager::Resource().InstantiateAsync(assetName, place.parent.Get(), std::move(arrived), nullptr);
}

void ObjectPoolComponent::SpawnAtOnce(ObjectPool& pool, const std::string& assetName, const Place& place,
                                      const Spawned& spawned)
{
    if (SpawnIdle(pool, assetName, place, spawned))
        return;
    if (SceneObject* instance = GameManager::Resource().InstantiateSync(assetName, place.parent.Get())) {
        place.Put(*instance);
        // Registered with true, as it goes straight to the caller; Copying::Add passes false for
        // objects that are parked. A null instance leaves spawned uncalled.
        spawned(pool.Register(assetName, *instance, true));
    }
}

// The time runs from the moment the object is handed over, not from the request, as the wrapped
// action starts the timer. With a useTime of 0 or less the object is neither activated nor taken
// back here.
void ObjectPoolComponent::SpawnFor(float useTime, ObjectPool& pool, const std::string& assetName, const Place& place,
                                   Spawned spawned)
{
    auto show = [this, useTime, pool = Ref(pool), spawned = std::move(spawned)](ObjectBase& object) {
        // Taken before the action runs, as the action may get rid of the object; the test after it
        // notices that.
        Ref<ObjectBase> shown = object;
        spawned(object);
        if (useTime <= 0 || !shown || !shown->Target())
            return;
        shown->Target()->SetActive(true);
        // The spawn count tells one use from the next. If use is 3 and the object was returned
        // early and spawned again, its count has moved on and this task leaves it to its new user.
        auto takeBack = [this, pool, shown, use = shown->SpawnCount()] {
            bool isSameUse = shown && shown->IsInUse() && shown->SpawnCount() == use; // not back, and out for another
            if (isSameUse && shown->Target())
                Unspawn(*pool, *shown->Target());
        };
        GameManager::Task().AddDelayTriggerTask(useTime, WhileAlive(this, takeBack), true);
    };
    SpawnFrom(pool, assetName, place, std::move(show));
}

void ObjectPoolComponent::Unspawn(const std::string& poolName, Placed& target)
{
    if (ObjectPool* pool = manager->FindObjectPool(poolName))
        return Unspawn(*pool, target);
    target.Destroy();
    Log::Info("Can not find {0} Object Pool", poolName);
}

// The object is switched off and moved below this component before the pool gets it, so it is out
// of sight by the time it can be spawned again. SpawnIdle does not switch it on.
void ObjectPoolComponent::Unspawn(ObjectPool& pool, Placed& target)
{
    target.SetActive(false);
    target.SetParent(this, false); // with its own scale: the parent it leaves may be shrinking away
    pool.Unspawn(target.ThisObject());
}

// The state of one preload, moved from step to step. left counts the objects still to be made, the
// original included, and the Refs let a later step see whether something it needs has gone.
struct ObjectPoolComponent::Copying {
    Ref<ObjectPool> pool;
    std::string assetName;
    Ref<SceneObject> original;
    Ref<SceneObject> parent;
    int left;
    FinishAction finishAction;

    void Add(SceneObject& object)
    {
        object.SetActive(false);
        pool->Register(assetName, object, false);
        --left;
        // Called for each object made, not once at the end.
        if (finishAction)
            finishAction(object);
    }
};

AssetHandle ObjectPoolComponent::Preload(const std::string& poolName, PooledKind kind, ObjectPoolSettings settings,
                                         const std::string& assetName, const Placed* parent, int preloadNum,
                                         FinishAction finishAction)
{
    if (preloadNum <= 0) {
        Log::Warning("PreloadObjectPool: preloadNum = {0}, 不会加载任何资源", preloadNum);
        return {};
    }
    settings.capacity = preloadNum;
    // An existing pool ignores settings, and gives null here if it holds another type.
    ObjectPool* pool = HasObjectPool(poolName) ? manager->GetObjectPool(poolName, kind.type)
                                               : manager->CreateObjectPool(poolName, kind, settings);
    if (!pool)
        return {};
    // Raises the capacity of an existing pool but never lowers it: for 8 objects, 5 becomes 8 and
    // 20 stays 20.
    if (pool->Capacity() < preloadNum)
        pool->SetCapacity(preloadNum);
    if (!parent) {
        SceneObject& holder = AddChild(poolName);
        holder.SetActive(false);
        parent = &holder;
    }
    Copying copying{pool, assetName, nullptr, parent->ThisObject(), preloadNum, std::move(finishAction)};
    auto arrived = [this, copying = std::move(copying)](SceneObject& original) mutable {
        if (!copying.pool)
            return GameManager::Resource().ReleaseInstance(&original);
        copying.original = original;
        copying.Add(original);
        CopyNext(std::move(copying));
    };
    return GameManager::Resource().InstantiateAsync(assetName, parent, WhileAlive(this, std::move(arrived)), nullptr);
}

// Schedules at most one copy, which calls CopyNext again, so the work is spread over time and ends
// when left is 0. For 10 objects the original leaves 9, and the last copy comes about 9 * 0.03 =
// 0.27 seconds later.
void ObjectPoolComponent::CopyNext(Copying copying)
{
    if (copying.left == 0)
        return;
    auto copy = [this, copying = std::move(copying)]() mutable {
        // Losing the pool, the original or the parent ends the chain, and the remaining copies are
        // not made.
        if (!copying.pool || !copying.original || !copying.parent)
            return;
        copying.Add(copying.original->Clone(copying.parent.Get()));
        CopyNext(std::move(copying));
    };
    GameManager::Task().AddDelayTriggerTask(CopyInterval, WhileAlive(this, std::move(copy)));
}
