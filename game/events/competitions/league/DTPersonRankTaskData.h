#pragma once

#include "game/data/tables/CardRewards.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct PersonRankTaskData {
    int PersonRankLevel = 0; // the league: bronze, silver, gold, supreme
    int UpRange = 0;         // who ends here or better goes one up

    FIELDS(PersonRankTaskData, void, PersonRankLevel, UpRange)
};

struct PersonRankRewardData {
    int PersonRankLevel = 0;
    int RewardLevel = 0; // a group of ranks
    std::string Rewards, RewardsNum;
    std::string CardRewards, CardRewardsNum;

    std::vector<TotalItemData> RewardTypeList() const
    {
        return Cells::Items(Cells::StrictNumbers(WithCards(Rewards, CardRewards)));
    }
    std::vector<int> RewardNumList() const { return Cells::StrictNumbers(WithCards(RewardsNum, CardRewardsNum)); }

    FIELDS(PersonRankRewardData, void, PersonRankLevel, RewardLevel, Rewards, RewardsNum, CardRewards, CardRewardsNum)
};

// The leagues: who goes up, and what a week pays.
struct DTPersonRankTaskData : Table<DTPersonRankTaskData> {
    std::vector<PersonRankTaskData> PersonRankTaskDatas;
    std::vector<PersonRankRewardData> PersonRankRewardDatas;

    const PersonRankTaskData* GetPersonRankTaskDataByLevel(int level) const;
    std::vector<ItemData> GetRewardsByLevel(int level, int rank) const;
    static int RewardLevelOf(int rank);

    FIELDS(DTPersonRankTaskData, void, PersonRankTaskDatas, PersonRankRewardDatas)
};
