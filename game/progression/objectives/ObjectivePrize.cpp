/*
 * Works out what a goal pays and hands it over in one call: the prize is saved first, then the
 * claim is noted and reported.
 */
#include "game/progression/objectives/ObjectivePrize.h"

#include "game/data/models/ReceivedItemsModel.h"
#include "game/framework/Analytics.h"
#include "game/framework/GameManager.h"
#include "game/progression/ObjectiveComponent.h"
#include "game/rewards/RewardManager.h"

ItemData ObjectivePrize::Of(const ObjectiveData& objective)
{
    return {TotalItemData::FromInt(objective.RewardType), objective.RewardNum};
}

void ObjectivePrize::Take(const ObjectiveData& objective, bool isAllTime, bool isCountedAtOnce)
{
    // Worked out once, so that what is left out of the received items and what is saved are the
    // same thing and number.
    const ItemData prize = Of(objective);
    if (isAllTime) // those of the day do not travel
        ReceivedItemsModel::Instance().LeaveOut({prize});
    RewardManager::Instance().SaveRewardData(prize.type, prize.num, isCountedAtOnce);
    GameManager::Objective().OnObjectiveClaim(objective.ID, objective.Type, isAllTime);
    Analytics::Record(isAllTime ? "Task_AllTime_Claim" : "Task_Daily_Claim", {{"TaskId", objective.ID}});
}
