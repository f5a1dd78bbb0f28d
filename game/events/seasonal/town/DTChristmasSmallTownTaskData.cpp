/*
 * Gathers the rows of one activity into a ladder, in table order without regard to Index; an
 * unknown id gives an empty ladder.
 */
#include "game/events/seasonal/town/DTChristmasSmallTownTaskData.h"

#include "game/data/tables/Cells.h"

Ladder DTChristmasSmallTownTaskData::GiftsOf(int activityID) const
{
    std::vector<RewardTask> gifts;
    for (const ::ChristmasSmallTownTaskDatas& row : ChristmasSmallTownTaskDatas)
        if (row.ActivityID == activityID)
            gifts.push_back(
                {row.TargetNum, Cells::Rewards(row.Reward, row.RewardNum), row.ChestType == 2 ? "Chest1" : "Chest3"});
    return Ladder(std::move(gifts));
}
