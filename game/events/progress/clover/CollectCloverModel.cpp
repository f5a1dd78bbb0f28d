/*
 * Keeps the clover run: its end date, the clovers found and the first unpaid bunch. The end date
 * also picks the set of bunches, through DaysOfRun, so it must be set before Bunches is asked.
 * AddClovers only raises the total; TakeRewards pays, and until it has, FollowCalendar holds the
 * old run.
 */
#include "game/events/progress/clover/CollectCloverModel.h"

#include "game/data/models/LevelModel.h"
#include "game/events/progress/clover/DTCollectCloverTaskData.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"

#include <algorithm>

MODEL(9, CollectCloverModel)
LEDGER_NOTE(CollectCloverModel)

namespace {

constexpr int Monday = 1, Friday = 5;

// The next Monday or Friday, 15:00.
DateTime EndOfRun(DateTime now)
{
    constexpr int Hour = 15;
    // On a Wednesday, Friday comes before Monday, so the run ends on Friday and DaysOfRun gives 4;
    // on a Saturday it ends on Monday and gives 3.
    return std::min(ActivityScheduleHelper::NextWeekday(now, Monday, Hour),
                    ActivityScheduleHelper::NextWeekday(now, Friday, Hour));
}

int DaysOfRun(DateTime end)
{
    return end.DayOfWeek() == Friday ? 4 : 3;
}

} // namespace

// A damaged save may name a bunch that there is not.
CollectCloverData CollectCloverModel::GetLocalModel()
{
    CollectCloverData saved = EventModel::GetLocalModel();
    // Bunches are counted from 1, so 0 or less becomes the first.
    saved.CurrentIndex = std::max(saved.CurrentIndex, 1);
    return saved;
}

int CollectCloverModel::UnlockLevel()
{
    return static_cast<int>(RemoteConfig::Long("Openlevel_MapTask", 23));
}

bool CollectCloverModel::IsLocked() const
{
    const int level = LevelModel::Instance().Data.Level;
    // On the unlocking level itself the lock stays until its opening has been played; above that
    // level the flag no longer matters.
    return level < UnlockLevel() || (level == UnlockLevel() && !Data.UnlockMapTaskBar);
}

// Full bunches are paid before the next ones begin.
void CollectCloverModel::FollowCalendar(DateTime now)
{
    const bool isOver = now >= Data.EndDate || IsFromWrongClock(Data.EndDate, DaysOfRun(Data.EndDate), now);
    if (!isOver || IsRewardDue())
        return;
    Begin({.EndDate = EndOfRun(now), .UnlockMapTaskBar = Data.UnlockMapTaskBar});
    if (Bunches().Count() == 0)
        Log::Warning("Accept CollectCloverTask Fail.task data is null.ID:{0}", Data.CurrentIndex);
}

Ladder CollectCloverModel::Bunches() const
{
    return DTCollectCloverTaskData::Get().BunchesOf(DaysOfRun(Data.EndDate));
}

void CollectCloverModel::AddClovers(int found)
{
    Set(Data.TotalCollectNum, Bunches().AtLeastPaid(Data.CurrentIndex, Data.TotalCollectNum) + found);
}

std::vector<ItemData> CollectCloverModel::TakeRewards()
{
    // The index moves past the bunches paid here, and saving at once keeps them from being paid
    // twice.
    std::vector<ItemData> rewards = Bunches().Climb(Data.CurrentIndex, Data.TotalCollectNum);
    SaveToLocal();
    return rewards;
}
