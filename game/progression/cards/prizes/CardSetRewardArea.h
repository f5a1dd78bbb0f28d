#pragma once

#include "game/rewards/RewardArea.h"

// Prizes that are taken where they stand: in the album there is no counter for them to fly to. They burst all at once,
// or rise and go one after the other.
class CardSetRewardArea : public RewardArea {
public:
    void GoInTurn() { isInTurn = true; } // this time
    void ReserveBarCoin() override {}
    Routine ShowGetRewardAnim() override;

private:
    void Take(FlyReward& reward);

    bool isInTurn = false;

    FIELDS(CardSetRewardArea, RewardArea)
};
