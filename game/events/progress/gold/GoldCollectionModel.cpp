/*
 * Keeps the saved state of the gold event and moves it through its life. FollowCalendar begins an
 * event, AddGold books each find, TakeRewards pays the full carts and Settle pays them and ends
 * the event. currentIndex is the first unpaid cart and totalCollectNum the running total; together
 * they decide what is due.
 */
#include "game/events/progress/gold/GoldCollectionModel.h"

#include "game/data/models/LevelModel.h"
#include "game/events/progress/gold/DTGoldCollectionData.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/Log.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

MODEL(16, GoldCollectionModel)
LEDGER_NOTE(GoldCollectionModel)

// A damaged save may name a cart that there is not.
GoldCollectionData GoldCollectionModel::GetLocalModel()
{
    GoldCollectionData saved = EventModel::GetLocalModel();
    saved.currentIndex = std::max(saved.currentIndex, 1);
    return saved;
}

bool GoldCollectionModel::IsUnlocked()
{
    return LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockGoldCollectionLevel;
}

bool GoldCollectionModel::IsInSight()
{
    return LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockGoldCollectionButtonLevel;
}

// One that was opened stays until its end was seen, however late that is.
void GoldCollectionModel::FollowCalendar(DateTime now)
{
    if (IsFromWrongClock(Data.endTime, 7, now))
        RewardManager::Instance().AddNeedGetReward(Settle());
    // An opened event past its end is left alone here, so IsTimeUp stays true until Settle has
    // run.
    if (IsOpen() || now < Data.endTime || !IsUnlocked())
        return;
    Begin({.activityID = ActivityScheduleHelper::GetGoldCollectionNowActiveActivityId(now),
           .endTime = ActivityScheduleHelper::GetGoldCollectionNowActiveEndTime(now)});
    if (Carts().Count() == 0)
        Log::Warning("Accept GoldCollectionTask Failed. Task data is null. ID:{0}", Data.currentIndex);
}

DateTime GoldCollectionModel::EndTime() const
{
    // FollowCalendar begins nothing for a locked player, so the schedule is asked directly.
    return IsUnlocked() ? Data.endTime : ActivityScheduleHelper::GetGoldCollectionNowActiveEndTime(DateTime::Now());
}

Ladder GoldCollectionModel::Carts() const
{
    return DTGoldCollectionData::Get().CartsOf(Data.activityID);
}

bool GoldCollectionModel::IsOver() const
{
    // IsComplete is also true for an empty ladder, as index 1 is above count 0, so it counts only
    // once the event is open.
    return IsTimeUp() || (IsOpen() && IsComplete());
}

bool GoldCollectionModel::IsTimeUp() const
{
    return IsOpen() && DateTime::Now() >= Data.endTime;
}

void GoldCollectionModel::AddGold(int found)
{
    // Overwritten, not added up: wins of 3 and then 5 leave 5 here, while the total takes in both.
    Data.levelCollectNum = found;
    Data.totalCollectNum = Carts().AtLeastPaid(Data.currentIndex, Data.totalCollectNum) + found;
    SaveToLocal();
}

std::vector<ItemData> GoldCollectionModel::TakeRewards()
{
    // Kept before Climb, because the loop below reports from here up to the new currentIndex. From
    // 2 to 4, carts 2 and 3 are reported, and one with two rewards is recorded twice.
    const int first = Data.currentIndex;
    const Ladder carts = Carts();
    std::vector<ItemData> rewards = carts.Climb(Data.currentIndex, Data.totalCollectNum);
    SaveToLocal();
    for (int cart = first; cart < Data.currentIndex; ++cart)
        for (size_t i = 0; i < carts.Stage(cart)->Reward.size(); ++i) // each thing in it counts
            Analytics::Record("Lucky_Collect_Task", {{"TaskNum", cart}});
    return rewards;
}

std::vector<ItemData> GoldCollectionModel::Settle()
{
    // Must come before IsComplete, which looks at the index that paying moves on.
    std::vector<ItemData> rewards = TakeRewards();
    if (IsComplete())
        Store(Data, {}); // another one may begin in the same week
    else
        Close();
    return rewards;
}
