/*
 * Keeps a player's way through a ladder of chests under the id of the running activity.
 * RecordActivityId starts a new id and remembers the one before it, until Balance closes that one
 * and begins an empty record. Rewards are written down by RecordCanGetRewards and read back by
 * GetRecordFreeRewards until Balance clears them. GoOn can put a closed record back in place of
 * the current one.
 */
#include "game/data/models/EndlessChestModel.h"

#include "game/data/models/LevelModel.h"
#include "game/data/tables/CardRewards.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"

#include <algorithm>

MODEL(13, EndlessChestModel)

bool EndlessChestModel::IsEndlessUnlock() const
{
    return LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockEndlessChestLevel;
}

bool EndlessChestModel::IsHaveOverById(int activityId) const
{
    const std::vector<int>& ids = Data.RecordOverActivityIds;
    return std::find(ids.begin(), ids.end(), activityId) != ids.end();
}

void EndlessChestModel::RecordActivityId(int activityId)
{
    closed.Look();
    if (Data.ActivityId == activityId)
        return;
    if (const auto early = closed.TakeBack<EndlessChestData>())
        closed.Keep(*early); // its week is over by now

    const bool isBack = Data.LastActivityId == activityId; // the clock was ahead
    // From 7 to 8 this remembers 7 as still to be balanced; going back from 8 to 7 forgets it, as
    // 7 is current again.
    Data.LastActivityId = isBack ? 0 : Data.ActivityId;
    Store(Data.ActivityId, activityId);
}

void EndlessChestModel::RecordGetRewardChestId(int layer)
{
    Store(Data.CurChestId, layer + 1);
    Analytics::Record("Endless_Treasure_Claim", {{"stage", layer}});
}

std::map<int, int> EndlessChestModel::GetDictBy(const std::vector<ItemData>& rewards)
{
    // Rewards of the same item are summed: 50 and 20 of one id become a single entry of 70.
    std::map<int, int> counts;
    for (const ItemData& reward : rewards)
        counts[reward.type.ID] += reward.num;
    return counts;
}

void EndlessChestModel::RecordCanGetRewards(const std::vector<ItemData>& rewards,
                                            const std::vector<ItemData>& cardRewards)
{
    Data.RecordFreeRewardDict = GetDictBy(rewards);
    Data.CardFreeRewardDict = IsInCardActivity() ? GetDictBy(cardRewards) : std::map<int, int>();
    SaveToLocal();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::EndlssGetFreeReward));
}

std::vector<ItemData> EndlessChestModel::GetRecordFreeRewards() const
{
    // Card rewards count only while the card activity still runs; once it has ended, the plain
    // rewards recorded beside them are given instead.
    const bool hasCards = !Data.CardFreeRewardDict.empty() && IsInCardActivity();
    std::vector<ItemData> rewards;
    for (const auto& [id, num] : hasCards ? Data.CardFreeRewardDict : Data.RecordFreeRewardDict)
        rewards.push_back({TotalItemData::FromInt(id), num});
    return rewards;
}

void EndlessChestModel::Balance()
{
    // With 7 remembered and 8 current, 7 is closed; the fresh record has id 0, so 8 can be
    // recorded anew.
    const int over = Data.LastActivityId != 0 ? Data.LastActivityId : Data.ActivityId;
    Data.RecordFreeRewardDict.clear(); // they were given
    Data.CardFreeRewardDict.clear();
    Data.ActivityId = over; // the next one may have been seen already
    Data.LastActivityId = 0;
    const bool isStillToCome = over > ActivityScheduleHelper::IdOfDay(DateTime::Now()); // the clock was ahead
    isStillToCome ? closed.Look() : closed.Keep(Data);
    // Only the list of finished ids outlives the reset; chest, purchase and panel flag return to
    // their defaults.
    EndlessChestData next;
    next.RecordOverActivityIds = Data.RecordOverActivityIds;
    if (over > 0)
        next.RecordOverActivityIds.push_back(over);
    Data = next;
    SaveToLocal();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::EndlessBalance));
}

bool EndlessChestModel::GoOn()
{
    const auto early = closed.TakeBack<EndlessChestData>();
    if (early)
        Store(Data, *early);
    return early.has_value();
}
