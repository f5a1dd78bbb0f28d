/*
 * Keeps the state of the beanstalk event: which activity runs, how many roses were found, which
 * leaves were paid and what the player last saw. FollowCalendar drives it: it settles an event
 * begun under a wrong clock, plants the next beanstalk once one is grown, and begins whatever the
 * schedule offers. AddRoses raises the roses, Claim moves the mark of the last paid leaf up to
 * them, and the checks for news and prizes compare those counters with the table's leaves. Finish
 * is the common end, reached from Plant and Settle.
 */
#include "game/events/progress/beanstalk/ClimbBeanstalkModel.h"

#include "game/data/models/ActivityModel.h"
#include "game/data/models/LevelModel.h"
#include "game/events/progress/beanstalk/DTClimbBeanstalkScheduleData.h"
#include "game/flow/Introductions.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/Log.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

MODEL(8, ClimbBeanstalkModel)
LEDGER_NOTE(ClimbBeanstalkModel)

namespace {

int Level()
{
    return LevelModel::Instance().Data.Level;
}

} // namespace

bool ClimbBeanstalkModel::IsUnlocked()
{
    return Level() >= Constant::GameConfig::UnlockClimbBeanstalkEventLevel;
}

bool ClimbBeanstalkModel::IsInSight()
{
    return Level() >= Constant::GameConfig::UnlockClimbBeanstalkButtonLevel;
}

void ClimbBeanstalkModel::FollowCalendar(DateTime now)
{
    constexpr double Longest = 28; // days
    // The id of a month is made into that of its first day: 202702 gives 20270201. Where this
    // gives no day, the end time is checked instead.
    const auto month = ActivityScheduleHelper::DayOfId(100 * Data.currentActivityID + 1);
    if (month ? IsFromWrongClock(*month, 0, now) : IsFromWrongClock(Data.endTime, Longest, now)) {
        // The end has to lie in the past before Settle runs: Finish then takes the event for
        // expired and doesn't note it as over, so the same activity can still begin later.
        Data.endTime = now.AddSeconds(-1);
        RewardManager::Instance().AddNeedGetReward(Settle());
    }
    if (IsGrown())
        Plant(Data.currentPhaseID + 1);
    // The flag lets this be logged once for each beanstalk, as Plant clears it again.
    if (IsInTime() && !std::exchange(isTableChecked, true) && Leaves().empty()) // it goes on once a table has them
        Log::Error("DTClimbBeanstalkTaskData Unexpected inputActivityID = {0}", Data.currentActivityID);
    // An expired event that still owes a farewell holds its place until it is settled. One that
    // ended without a rose is not over in this sense and gives way at once.
    if (now <= Data.endTime || IsOver())
        return;
    const auto* next = FindActive(DTClimbBeanstalkScheduleData::Get().ClimbBeanstalkScheduleDatas, now);
    if (!next)
        return;
    ActivityModel::Instance().ForgetAfter(next->ActivityID);
    if (ActivityModel::Instance().IsContainOverActivityId(next->ActivityID))
        return;
    Begin(next->ActivityID, ReadScheduleTime(next->EndTime));
}

void ClimbBeanstalkModel::Begin(int activityID, DateTime end)
{
    // Starting from a copy of Data keeps what outlives an event, such as the last level played and
    // the flags for first times. Plant then resets the counters.
    ClimbBeanstalkData next = Data;
    next.currentActivityID = activityID;
    next.endTime = end;
    if (EventModel::Begin(next))
        Plant(1);
}

bool ClimbBeanstalkModel::IsOver() const
{
    return Data.currentActivityID > 0 && Data.currentWinStreak > 0 && DateTime::Now() > Data.endTime;
}

std::vector<ClimbBeanstalkTaskDatas> ClimbBeanstalkModel::Leaves() const
{
    // A feast looks up its leaves by its own small number, so 202702 reads those of activity 1
    // every year. Midsummer is 0 and falls back to the full id, so each such month has its own
    // leaves.
    const int feast = ClimbDress::FeastOf(Data.currentActivityID);
    return DTClimbBeanstalkTaskData::Get().LeavesOf(feast ? feast : Data.currentActivityID, Data.currentPhaseID);
}

int ClimbBeanstalkModel::MaxTargetNum() const
{
    const auto leaves = Leaves();
    return leaves.empty() ? 0 : leaves.back().TargetNum;
}

// --- One beanstalk after the other

bool ClimbBeanstalkModel::IsGrown() const
{
    // With no leaves the top is 0, which any count would reach, so that case is ruled out first.
    const int top = MaxTargetNum();
    return top > 0 && Data.lastWinStreakNum >= top && Data.highestClaimRewardNum >= top;
}

void ClimbBeanstalkModel::Plant(int phase)
{
    Data.currentPhaseID = phase;
    Data.currentWinStreak = Data.highestClaimRewardNum = Data.lastWinStreakNum = Data.flyCollectionNum = 0;
    Data.everShowedIntro = false;
    isTableChecked = false;
    // Running out of leaves is what ends the event: with phases 1 to 3 in the table, planting the
    // fourth finishes it. An empty first phase stays, but IsOn is false for it.
    if (phase > 1 && Leaves().empty())
        Finish();
    SaveToLocal();
}

// One that has grown to its end does not come again before the next month.
void ClimbBeanstalkModel::Finish()
{
    Log::Info("ClimbBeanstalk: 结束当期活动");
    ClimbBeanstalkData rest = Data;
    // Within its time the activity is noted as over, which keeps FollowCalendar from beginning it
    // again. After its time the end is cleared instead.
    if (IsInTime())
        ActivityModel::Instance().AddOverActivityId(Data.currentActivityID);
    else
        rest.endTime = DateTime::Min;
    rest.currentActivityID = 0;
    rest.currentWinStreak = rest.highestClaimRewardNum = rest.lastWinStreakNum = 0;
    Close(rest);
}

// --- Roses

// Nobody finds roses who does not know yet what they are for. Progress from another phone may lead back to earlier
// levels: they have roses like any other.
bool ClimbBeanstalkModel::CountsNextLevel() const
{
    const bool isUnknown =
        Data.isFirstShowEntrance && Introductions::Instance().IsNew(ProcessType::CheckClimbBeanstalk);
    return IsOn() && IsUnlocked() && !isUnknown && Level() != Data.lastPlayedLevel &&
           !LevelFirstWinUtil::IsCalendarPlaying();
}

void ClimbBeanstalkModel::AddRoses(int found)
{
    // Roses beyond the last leaf are lost: 18 and 5 more make 20 if that is the top. The number to
    // fly in stays 5.
    Data.currentWinStreak = std::min(MaxTargetNum(), Data.currentWinStreak + found);
    Data.flyCollectionNum = found;
    Data.lastPlayedLevel = Level();
    SaveToLocal();
    Analytics::Record("Level_Win_First_Try", {{"LevelNum", Data.lastPlayedLevel}, {"FlowerNum", found}});
}

void ClimbBeanstalkModel::Lose()
{
    // Only the level is marked here, so that it counts no more; the roses stay as they are.
    if (CountsNextLevel())
        Set(Data.lastPlayedLevel, Level());
}

// --- Prizes

bool ClimbBeanstalkModel::HasRewardToClaim() const
{
    // Due are leaves above the last paid one, up to and including the roses: with 5 paid and 12
    // roses, those at 8 and 12 are, that at 5 is not. Leaves without a prize don't count here,
    // though Claim returns them too.
    return std::ranges::any_of(Leaves(), [this](const ClimbBeanstalkTaskDatas& leaf) {
        return !leaf.Reward.empty() && leaf.TargetNum > Data.highestClaimRewardNum &&
               leaf.TargetNum <= Data.currentWinStreak;
    });
}

bool ClimbBeanstalkModel::IsLeafNear() const
{
    constexpr int RosesOfTwoLevels = 8, StepsOfTwoLevels = 2;
    const int near = Dress().countsSteps ? StepsOfTwoLevels : RosesOfTwoLevels;
    return std::ranges::any_of(Leaves(), [&](const ClimbBeanstalkTaskDatas& leaf) {
        // With 13 roses a leaf at 20 lacks 7, which is near for roses but not for steps. Reached
        // leaves give 0 or less and drop out.
        const int missing = leaf.TargetNum - Data.currentWinStreak;
        return !leaf.Reward.empty() && missing > 0 && missing <= near;
    });
}

bool ClimbBeanstalkModel::HasNews() const
{
    const bool isJustPlanted = Data.currentPhaseID > 1 && Data.currentWinStreak == 0 && !Data.everShowedIntro;
    const bool isToBlossom = IsComplete() && !IsGrown(); // the game was closed before the player had left it
    return isJustPlanted || isToBlossom || HasRewardToClaim() || Data.currentWinStreak < Data.lastWinStreakNum;
}

std::vector<ClimbBeanstalkTaskDatas> ClimbBeanstalkModel::Claim()
{
    std::vector<ClimbBeanstalkTaskDatas> reached;
    for (const ClimbBeanstalkTaskDatas& leaf : Leaves())
        if (leaf.TargetNum > Data.highestClaimRewardNum && leaf.TargetNum <= Data.currentWinStreak) {
            Analytics::Record("Valentines_Day_Task", {{"TaskNum", leaf.Index}});
            reached.push_back(leaf);
        }
    // This takes the last entry for the highest, so the table must list leaves by rising target.
    // Once the mark has moved, a second call returns nothing; the caller has to hand out what it
    // got.
    if (!reached.empty())
        Set(Data.highestClaimRewardNum, reached.back().TargetNum);
    return reached;
}

std::vector<ItemData> ClimbBeanstalkModel::Settle()
{
    std::vector<ItemData> rewards;
    // Claim must come before Finish, which drops the activity and the roses that Claim reads.
    for (const ClimbBeanstalkTaskDatas& leaf : Claim())
        for (const ItemData& reward : leaf.Rewards())
            AddTo(rewards, reward);
    Finish();
    return rewards;
}
