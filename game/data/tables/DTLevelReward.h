/*
 * Holds rows that tie a level to rewards, kept as text cells in a usual set and a card set, and
 * the questions asked of them. The returned pointers lead into the table's own list, so they end
 * when the table is read again or shut down.
 */
#pragma once

#include "game/data/items/ItemData.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct LevelRewardData {
    int ID = 0;
    int RewardGetLevel = 0;
    std::string RewardIDs, RewardNums, RewardTypes;
    std::string CardRewardIDs, CardRewardNums, CardRewardTypes;

    bool HasRewards() const;
    std::vector<ItemData> GetRewardDatas() const;

    FIELDS(LevelRewardData, void, ID, RewardGetLevel, RewardIDs, RewardNums, RewardTypes, CardRewardIDs, CardRewardNums,
           CardRewardTypes)
};

// The chests that wait at certain levels.
struct DTLevelReward : Table<DTLevelReward> {
    std::vector<LevelRewardData> LevelRewardDatas;

    // Null when no later row has rewards.
    const LevelRewardData* GetNextUnlockLevelReward(int curLevel) const;
    const LevelRewardData* GetLevelReward(int id) const;
    const LevelRewardData* GetRewardAtLevel(int level) const;
    int GetLastUnlockLevel(int curLevel) const;
    // 0 when no row lies before that level.
    int GetMaxRewardLevelBefore(int beforeLevel) const;

    FIELDS(DTLevelReward, void, LevelRewardDatas)
};
