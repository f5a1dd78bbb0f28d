#pragma once

#include "game/data/items/ItemData.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct BalloonRiseStage {
    int Index = 0;
    int ActivityID = 0;
    int LevelCondition = 0; // players below that level, in steps of 50
    int Stage = 0;
    std::string Reward, RewardNum;
    std::string CardReward, CardRewardNum;

    std::vector<ItemData> Rewards() const;

    FIELDS(BalloonRiseStage, void, Index, ActivityID, LevelCondition, Stage, Reward, RewardNum, CardReward,
           CardRewardNum)
};

// What the chest of each stage holds. The further the player is in the game, the more.
struct DTBalloonRiseReward : Table<DTBalloonRiseReward> {
    std::vector<BalloonRiseStage> BalloonRiseStages;

    std::vector<ItemData> RewardsOf(int stage, int startLevel) const; // none when there is no such row

    FIELDS(DTBalloonRiseReward, void, BalloonRiseStages)
};
