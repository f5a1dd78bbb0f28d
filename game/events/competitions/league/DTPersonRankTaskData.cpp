/*
 * Looks up the rules of a league by its level, and the prizes of a place by way of the reward
 * group it falls in.
 */
#include "game/events/competitions/league/DTPersonRankTaskData.h"

#include "game/data/tables/Rows.h"

const PersonRankTaskData* DTPersonRankTaskData::GetPersonRankTaskDataByLevel(int level) const
{
    return FindRow(PersonRankTaskDatas, &PersonRankTaskData::PersonRankLevel, level);
}

int DTPersonRankTaskData::RewardLevelOf(int rank)
{
    // Ranks 1, 2 and 3 give groups 0, 1 and 2, ranks 4 to 10 give 3, ranks 11 to 25 give 4.
    if (rank < 1 || rank > 25)
        return 5;
    return rank <= 3 ? rank - 1 : rank <= 10 ? 3 : 4;
}

std::vector<ItemData> DTPersonRankTaskData::GetRewardsByLevel(int level, int rank) const
{
    for (const PersonRankRewardData& row : PersonRankRewardDatas)
        if (row.PersonRankLevel == level && row.RewardLevel == RewardLevelOf(rank))
            return Cells::Rewards(row.RewardTypeList(), row.RewardNumList());
    return {};
}
