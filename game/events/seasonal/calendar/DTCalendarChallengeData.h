/*
 * Stores rewards by level and turns the matching row into items when asked. Each row keeps its
 * items and amounts as two texts, which are parsed anew on each call.
 */
#pragma once

#include "game/data/tables/Cells.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct CalendarChallengeRewardData {
    int RewardLevel = 0;
    std::string Rewards, RewardsNum;

    FIELDS(CalendarChallengeRewardData, void, RewardLevel, Rewards, RewardsNum)
};

// What the calendar challenge pays.
struct DTCalendarChallengeData : Table<DTCalendarChallengeData> {
    std::vector<CalendarChallengeRewardData> CalendarChallengeRewardDatas;

    std::vector<ItemData> GetRewardsByLevel(int rewardLevel) const
    {
        // The first row with the level wins; a level without a row yields an empty list.
        for (const CalendarChallengeRewardData& row : CalendarChallengeRewardDatas)
            if (row.RewardLevel == rewardLevel)
                return Cells::Rewards(Cells::Items(Cells::StrictNumbers(row.Rewards)),
                                      Cells::StrictNumbers(row.RewardsNum));
        return {};
    }

    FIELDS(DTCalendarChallengeData, void, CalendarChallengeRewardDatas)
};
