#include "game/rewards/flying/FlyReward.h"

// What a companion of the season brings: a present, without an amount.
class RoyalPassTeamFlyReward : public FlyReward {
public:
    void OnShow() override { PopIn(0.16f, 0.2f); }
    void DoubleNumberText() override { DoubleAtOnce(); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override
    {
        ShowRewardBgEffect(false);
        co_await DiveTo(type, targetPos, {.pullBack = 0.1f, .endScale = 0.7f});
    }

private:
    FIELDS(RoyalPassTeamFlyReward, FlyReward)
};
COMPONENT(RoyalPassTeamFlyReward)
