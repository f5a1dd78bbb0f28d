#pragma once

#include "game/rewards/flying/DefaultFlyReward.h"

// Packs of cards that were won. They have the screen for themselves, and open one after the other.
class CardPackFlyReward : public DefaultFlyReward {
public:
    bool FliesAlone() const override { return true; }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;

private:
    FIELDS(CardPackFlyReward, DefaultFlyReward)
};
