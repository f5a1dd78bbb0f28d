#include "game/rewards/flying/LifeFlyReward.h"

// Room for one more life.
class IncreaseLifeLimitFlyReward : public LifeFlyReward {
public:
    Routine ShowGetRewardAnim(TotalItemData, Vec3 targetPos) override
    {
        co_await LeapTo(targetPos, {1.1f, 0.1f, 0.7f, 0.8f, Ease::InQuad});
    }

private:
    void RefreshAmountText() override {} // as the layout says

    FIELDS(IncreaseLifeLimitFlyReward, LifeFlyReward)
};
COMPONENT(IncreaseLifeLimitFlyReward)
