// Reminders of the merge event while the game is away, in the afternoon: it has begun, it goes on, it ends soon.

#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/NotificationComponent.h"
#include "game/events/merge/data/MergeModel.h"
#include "game/events/merge/period/MergeManager.h"

namespace {

DateTime Afternoon(DateTime day)
{
    constexpr int Hour = 16;
    return day.Date().AddHours(Hour);
}

void RemindDaily(NotificationKey key, DateTime from, DateTime until)
{
    // The end is exclusive, and nothing is sent when from is not before until.
    for (DateTime time = from; time < until; time = time.AddDays(1))
        GameManager::Notification().SendNotification(key, time);
}

void InviteNewcomer()
{
    if (GameManager::PlayerData().NowLevel() < MergeSchedule::UnlockLevel())
        return;
    // Coming also gives an event that is already running, so the first afternoon may lie in the
    // past.
    if (const auto next = MergeSchedule::Coming(DateTime::Now()))
        RemindDaily(NotificationKey::Merge_1, Afternoon(next->StartTime), next->EndTime);
}

void RemindPlayer()
{
    constexpr int LastDays = 3;
    const MergeActivityBase* activity = MergeManager::CurActivity();
    if (!activity || MergeManager::IsOver())
        return;
    // For an event from the 10th to the 20th, Merge_2 comes on the 17th, 18th and 19th, and
    // Merge_3 from the 11th to the 16th. The two ranges meet at the same moment without sharing a
    // day. In an event of three days or less Merge_3 has no day left.
    const DateTime end = Afternoon(activity->Schedule().EndTime);
    RemindDaily(NotificationKey::Merge_2, end.AddDays(-LastDays), end);
    RemindDaily(NotificationKey::Merge_3, Afternoon(activity->Schedule().StartTime).AddDays(1), end.AddDays(-LastDays));
}

ANSWER(NotificationComponent::ScheduleEvents,
       [] { MergeModel::Instance().Data.IsHaveEnterActivity ? RemindPlayer() : InviteNewcomer(); })

} // namespace
