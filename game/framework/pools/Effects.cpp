/*
 * Shows effects for a number of seconds, all from one pool. Both public functions go through
 * Spawn, which asks the object pool for the effect by name and passes its scene object on to the
 * caller's function.
 */
#include "game/framework/pools/Effects.h"

#include "game/framework/GameManager.h"
#include "game/framework/pools/ObjectPoolComponent.h"

namespace {

void Spawn(const std::string& effect, float seconds, Vec3 place, float rotation, const Placed* parent,
           Effects::Shown shown)
{
    GameManager::ObjectPool().SpawnWithRecycle<EffectObject>(effect, Effects::Pool, seconds, place, rotation, parent,
                                                             [shown = std::move(shown)](EffectObject& spawned) {
                                                                 // The callback is null by default, and calling an
                                                                 // empty std::function throws.
                                                                 if (shown)
                                                                     shown(*spawned.Target());
                                                             });
}

} // namespace

void Effects::ShowBeside(const Placed& thing, const std::string& effect, float seconds, Shown shown)
{
    Spawn(effect, seconds, thing.WorldPosition(), thing.WorldRotation(), thing.Parent(), std::move(shown));
}

void Effects::Show(const std::string& effect, float seconds, Vec3 place, const Placed* parent, Shown shown)
{
    // Here the rotation is 0, where ShowBeside takes over that of the thing.
    Spawn(effect, seconds, place, 0, parent, std::move(shown));
}
