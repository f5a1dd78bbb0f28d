/*
 * Gives the swarm its answer to a landing: each copy reports a hit, the last one like the others.
 */
#include "game/rewards/IItemFlyReceiver.h"
#include "game/rewards/flying/SwarmFlyReward.h"

// Things won in a duel.
class PkItemFlyReward : public SwarmFlyReward {
protected:
    void Tell(IItemFlyReceiver& receiver, const TotalItemData& type, bool) override { receiver.OnFlyHit(type); }

private:
    FIELDS(PkItemFlyReward, SwarmFlyReward)
};
COMPONENT(PkItemFlyReward)
