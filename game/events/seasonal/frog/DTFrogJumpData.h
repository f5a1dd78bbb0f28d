/*
 * Stores leap rewards in rows, each with an ordinary prize and one for the time of a card
 * activity. GetReward picks between them when asked, so the same level can pay differently later.
 */
#pragma once

#include "game/data/tables/CardRewards.h"
#include "game/data/tables/DataTableManager.h"

#include <vector>

struct FrogJumpRewardData {
    int Level = 0;
    int RewardType = 0, RewardNum = 0;
    int CardRewardType = 0, CardRewardNum = 0;

    FIELDS(FrogJumpRewardData, void, Level, RewardType, RewardNum, CardRewardType, CardRewardNum)
};

// What each leap of the frog pays.
struct DTFrogJumpData : Table<DTFrogJumpData> {
    std::vector<FrogJumpRewardData> FrogJumpRewardDatas;

    // Counts the rows, which matches the highest level when levels run from 1 without gaps or
    // repeats.
    int MaxLevel() const { return static_cast<int>(FrogJumpRewardDatas.size()); }
    ItemData GetReward(int level) const
    {
        for (const FrogJumpRewardData& row : FrogJumpRewardDatas)
            if (row.Level == level)
                return IsInCardActivity() ? ItemData{TotalItemData::FromInt(row.CardRewardType), row.CardRewardNum}
                                          : ItemData{TotalItemData::FromInt(row.RewardType), row.RewardNum};
        return {};
    }

    FIELDS(DTFrogJumpData, void, FrogJumpRewardDatas)
};
