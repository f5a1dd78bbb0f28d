#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/events/common/Ladder.h"

#include <string>
#include <vector>

struct GoldCollectionStage {
    int ActivityID = 0;
    int Index = 0;
    int Target = 0; // always 0: levels count the gold
    int TargetNum = 0;
    std::string Reward, RewardNum;
    std::string CardReward, CardRewardNum;

    int StageID() const { return ActivityID * 1000 + Index; } // like no other

    FIELDS(GoldCollectionStage, void, ActivityID, Index, Target, TargetNum, Reward, RewardNum, CardReward,
           CardRewardNum)
};

// How much gold each cart takes, and what it brings. There are two sets of carts, which take turns week by week.
struct DTGoldCollectionData : Table<DTGoldCollectionData> {
    std::vector<GoldCollectionStage> GoldCollectionStages;

    Ladder CartsOf(int activityID) const;

    FIELDS(DTGoldCollectionData, void, GoldCollectionStages)
};
