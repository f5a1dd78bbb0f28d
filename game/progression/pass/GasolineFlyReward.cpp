#include "game/rewards/IItemFlyReceiver.h"
#include "game/rewards/flying/SwarmFlyReward.h"

// Fuel for the season pass. The last can tells the pass to drive on.
class GasolineFlyReward : public SwarmFlyReward {
protected:
    void Tell(IItemFlyReceiver& receiver, const TotalItemData& type, bool isLast) override
    {
        isLast ? receiver.OnFlyEnd(type) : receiver.OnFlyHit(type);
    }

private:
    FIELDS(GasolineFlyReward, SwarmFlyReward)
};
COMPONENT(GasolineFlyReward)
