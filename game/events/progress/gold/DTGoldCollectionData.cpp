/*
 * Builds the ladder of carts for one activity from the table's rows.
 */
#include "game/events/progress/gold/DTGoldCollectionData.h"

#include "game/data/tables/CardRewards.h"
#include "game/data/tables/Cells.h"

Ladder DTGoldCollectionData::CartsOf(int activityID) const
{
    std::vector<RewardTask> carts;
    // Card rewards are joined to the plain ones, names and numbers alike. An ID without rows gives
    // an empty ladder.
    for (const GoldCollectionStage& row : GoldCollectionStages)
        if (row.ActivityID == activityID)
            carts.push_back({row.TargetNum, Cells::Rewards(WithCards(row.Reward, row.CardReward),
                                                           WithCards(row.RewardNum, row.CardRewardNum))});
    return Ladder(std::move(carts));
}
