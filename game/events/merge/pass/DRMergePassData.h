#pragma once

#include "game/data/tables/Cells.h"

#include <vector>

// A find that the pass of an event has prizes for: one for everybody, and a golden one.
struct DRMergePassData {
    static constexpr const char* File = "MergePassData";
    int Id = 0;
    int TaskTarget = 0; // the prop
    std::vector<int> RewardsId, RewardsNum;
    std::vector<int> VIPRewardsId, VIPRewardsNum;

    FIELDS(DRMergePassData, void, Id, TaskTarget, RewardsId, RewardsNum, VIPRewardsId, VIPRewardsNum)
};
