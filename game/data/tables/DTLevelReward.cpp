/*
 * Answers which reward comes next or came last for a level, and turns the text cells of a row into
 * items. The next and the last are found by going through all rows, so their order in the table
 * does not matter.
 */
#include "game/data/tables/DTLevelReward.h"

#include "game/data/tables/CardRewards.h"
#include "game/data/tables/Rows.h"

#include <algorithm>

bool LevelRewardData::HasRewards() const
{
    return !WithCards(RewardIDs, CardRewardIDs).empty();
}

std::vector<ItemData> LevelRewardData::GetRewardDatas() const
{
    const bool hasCards = IsInCardActivity();
    // Ids and numbers are chosen by the same flag, since the two lists belong together.
    return Cells::Rewards(Cells::Items(Cells::StrictNumbers(hasCards ? CardRewardIDs : RewardIDs)),
                          Cells::StrictNumbers(hasCards ? CardRewardNums : RewardNums));
}

const LevelRewardData* DTLevelReward::GetNextUnlockLevelReward(int curLevel) const
{
    const LevelRewardData* next = nullptr;
    // HasRewards is asked last, so the cells are read only for a row that is nearer than the one
    // found so far.
    for (const LevelRewardData& row : LevelRewardDatas)
        if (row.RewardGetLevel > curLevel && (!next || row.RewardGetLevel < next->RewardGetLevel) && row.HasRewards())
            next = &row;
    return next;
}

const LevelRewardData* DTLevelReward::GetLevelReward(int id) const
{
    return FindRow(LevelRewardDatas, &LevelRewardData::ID, id);
}

const LevelRewardData* DTLevelReward::GetRewardAtLevel(int level) const
{
    return FindRow(LevelRewardDatas, &LevelRewardData::RewardGetLevel, level);
}

int DTLevelReward::GetLastUnlockLevel(int curLevel) const
{
    // One is added so that the current level counts too: with rewards at 10 and 20, level 20 gives
    // 20, 19 gives 10 and 5 gives 1.
    return std::max(1, GetMaxRewardLevelBefore(curLevel + 1));
}

int DTLevelReward::GetMaxRewardLevelBefore(int beforeLevel) const
{
    int last = 0;
    for (const LevelRewardData& row : LevelRewardDatas)
        if (row.RewardGetLevel < beforeLevel)
            last = std::max(last, row.RewardGetLevel);
    return last;
}
