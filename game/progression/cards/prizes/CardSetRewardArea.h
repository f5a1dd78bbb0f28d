#pragma once

#include "game/rewards/RewardArea.h"

// Prizes that are taken where they stand: in the album there is no counter for them to fly to.
class CardSetRewardArea : public RewardArea {
public:
    void ReserveBarCoin() override {}
    Routine ShowGetRewardAnim() override;

private:
    FIELDS(CardSetRewardArea, RewardArea)
};
