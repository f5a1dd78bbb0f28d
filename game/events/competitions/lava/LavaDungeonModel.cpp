/*
 * Keeps the player's run over seven stones in Data and turns won and lost levels into steps.
 * RestartActivity draws a course for the crowd, StartRun opens the run, and OnGameWin and
 * OnGameFail move the player and thin the crowd through ReducePeople. Old and new values of a step
 * stand side by side until ClearOldData, TakeReward or RestartActivity drops the old ones.
 * FollowCalendar moves the state on with the clock but stands still while a prize is unclaimed, so
 * TakeReward has to come before the next run is made ready.
 */
#include "game/events/competitions/lava/LavaDungeonModel.h"

#include "engine/core/ChooseByWeight.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/common/BalloonRace.h"
#include "game/events/common/NeighbourFaces.h"
#include "game/framework/Analytics.h"
#include "game/framework/Constant.h"
#include "game/framework/Dice.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/Log.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>
#include <array>

MODEL(18, LavaDungeonModel)
LEDGER_NOTE(LavaDungeonModel)

namespace {

// How a crowd melts away: on each stone between "least" and "below" are left.
struct Crowd {
    int below = 0;
    int least = 0;
};
struct Course {
    float weight = 1;
    // Indexed by curLevel - 1: the first entry is the crowd left after the first step.
    std::array<Crowd, LavaDungeonModel::LastStone> stones;
};
// The last stone's bounds are equal, so a course settles how many share: 18 in the first, down to
// 9 in the last. Heavier courses leave fewer people and so pay more to each. GetRewardCoinNum has
// a table for just 9 to 18, so a new last stone outside that range needs a new share too.
constexpr std::array<Course, 10> Courses{{
    {1, {{{92, 78}, {73, 50}, {49, 39}, {38, 30}, {26, 22}, {20, 19}, {18, 18}}}},
    {1, {{{88, 76}, {71, 48}, {47, 38}, {37, 28}, {24, 23}, {19, 18}, {17, 17}}}},
    {1, {{{86, 74}, {70, 46}, {45, 37}, {36, 27}, {23, 22}, {19, 17}, {16, 16}}}},
    {1.5f, {{{85, 72}, {68, 44}, {43, 36}, {35, 26}, {25, 24}, {19, 16}, {15, 15}}}},
    {1.5f, {{{84, 70}, {62, 44}, {43, 35}, {34, 25}, {21, 20}, {19, 15}, {14, 14}}}},
    {1.5f, {{{80, 60}, {59, 40}, {39, 30}, {29, 21}, {20, 16}, {15, 14}, {13, 13}}}},
    {1.5f, {{{84, 64}, {63, 44}, {43, 34}, {33, 25}, {24, 20}, {19, 14}, {12, 12}}}},
    {2, {{{90, 70}, {69, 50}, {49, 40}, {39, 31}, {30, 26}, {25, 20}, {11, 11}}}},
    {2, {{{88, 68}, {67, 48}, {47, 38}, {37, 29}, {28, 24}, {23, 18}, {10, 10}}}},
    {2, {{{86, 66}, {65, 46}, {45, 36}, {35, 27}, {26, 22}, {21, 16}, {9, 9}}}},
}};

constexpr int KnownHeads = 30;
constexpr double RunDays = 1;
constexpr double CoolingMinutes = 5; // LAVA_FAIL_RESTART_TIME_IN_MINUTES

bool IsLastDayOfWeek(DateTime now)
{
    constexpr int Friday = 5;
    return now.DayOfWeek() == Friday;
}

} // namespace

// A damaged save may name a stone that there is not.
LavaDungeonData LavaDungeonModel::GetLocalModel()
{
    LavaDungeonData saved = EventModel::GetLocalModel();
    // A step begins at stone 6 at the latest, so oldLevel has a lower ceiling than curLevel, which
    // may rest on 7.
    saved.curLevel = std::clamp(saved.curLevel, 0, LastStone);
    saved.oldLevel = std::clamp(saved.oldLevel, 0, LastStone - 1);
    return saved;
}

// --- The calendar

bool LavaDungeonModel::IsUnlock()
{
    return GameManager::PlayerData().NowLevel() >= Constant::GameConfig::UnlockLavaDungeonLevel;
}

// What is owed, goes on, or has just happened and is still to be seen, is never cut short by a new day.
void LavaDungeonModel::FollowCalendar(DateTime now)
{
    if (IsRewardDue())
        return;
    const DateTime day = ActivityScheduleHelper::DayOfId(Data.currentActivityID).value_or(DateTime::Min);
    // A level begun during the run holds the end back, so that its win or loss still finds the run
    // open.
    const bool isRunOver = !isLevelBegunInTime && (now >= Data.endTime || IsFromWrongClock(day, 0, now));
    // RestartActivity also zeroes oldPeople, so an unseen step is forgotten here and no longer
    // holds back the change of day below.
    if ((IsRunning() && isRunOver) || (IsCoolingDown() && !AreStonesHot(now))) {
        Keep();
        Data.activityState = LavaDungeonState::Wait;
        RestartActivity();
    }
    const int today = ActivityScheduleHelper::GetNowActiveLavaActivityId(now);
    // A loss can leave the state at Close, which is not cooling down; its unseen step still holds
    // the day for as long as the stones are hot.
    if (IsRunning() || (IsStepDue() && AreStonesHot(now)))
        return;
    if (Data.currentActivityID == today) {
        Reopen(); // a run of yesterday may go on
        return;
    }
    // Ids are dates written as numbers, so a larger one is a later day: on 20261221 an entry
    // 20261225 is dropped, and that day can be played when it comes.
    std::erase_if(Data.finishedActivityIDList, [now](int day) { // won while the clock was ahead
        return day > ActivityScheduleHelper::GetLavaActivityIdForLocalDate(now);
    });
    LavaDungeonData next = Data;
    next.currentActivityID = today;
    next.todayOpenCount = 0;
    next.activityState = today > 0 ? LavaDungeonState::Wait : LavaDungeonState::Close;
    if (Begin(next))
        RestartActivity();
}

// Never longer than they need: the clock may have been turned back.
bool LavaDungeonModel::AreStonesHot(DateTime now) const
{
    // With restartTime at 12:05 and the clock turned back to 11:50, the limit is 11:55, so the
    // stones count as cold instead of making the player wait fifteen minutes.
    return now < Data.restartTime && Data.restartTime <= now.AddMinutes(CoolingMinutes);
}

bool LavaDungeonModel::CheckActivityIsOpen() const
{
    return Data.currentActivityID > 0 && IsUnlock() &&
           std::ranges::find(Data.finishedActivityIDList, Data.currentActivityID) == Data.finishedActivityIDList.end();
}

bool LavaDungeonModel::CheckIsInActivityOpenDay() const
{
    return Data.currentActivityID > 0 &&
           Data.currentActivityID == ActivityScheduleHelper::GetNowActiveLavaActivityId(DateTime::Now());
}

bool LavaDungeonModel::IsInSight() const
{
    return GameManager::Resource().IsHaveAsset(Bundle) && CheckActivityIsOpen() &&
           Data.activityState != LavaDungeonState::Close && (CheckIsInActivityOpenDay() || IsRunning());
}

bool LavaDungeonModel::IsCoolingDown() const
{
    return Data.activityState == LavaDungeonState::Time || Data.activityState == LavaDungeonState::ClearTime;
}

bool LavaDungeonModel::CanShowPopup() const
{
    if (!IsUnlock() || !GameManager::Resource().IsHaveAsset(Bundle))
        return false;
    const bool hasPlayed = GameManager::PlayerData().GetGameToMapCountByDay() > 0;
    // A prize shows whatever the day. The invitation needs an open day and no run; the very first
    // one does not wait for a level to be played. StartMenuWasSeen lowers both flags, and
    // RestartActivity raises needPopStart again.
    return IsRewardDue() || (CheckActivityIsOpen() && CheckIsInActivityOpenDay() && !IsRunning() &&
                             ((hasPlayed && Data.needPopStart) || Data.isFirstPop));
}

DateTime LavaDungeonModel::NextChange() const
{
    return IsRunning()       ? Data.endTime
           : IsCoolingDown() ? Data.restartTime
                             : ActivityScheduleHelper::GetLavaActivityEndTimeForMoment(DateTime::Now());
}

int LavaDungeonModel::HeadOf(int place) const
{
    if (place == 0 || Data.headIdArray.empty())
        return GameManager::PlayerData().HeadPortrait();
    // Faces repeat when places outnumber them: with thirty, place 31 shows the same face as place
    // 1.
    return Data.headIdArray[static_cast<size_t>(place) % Data.headIdArray.size()];
}

// --- A run

void LavaDungeonModel::RestartActivity()
{
    const Course* course = ChooseByWeight(Dice(), Courses, &Course::weight);
    // The course is saved as its index, so all steps of a run follow the same one, also after the
    // game is loaded again.
    Data.reducePeopleCurveIndex = static_cast<int>(course - Courses.data());
    Log::Info("LavaDungeon：设置曲线序列{0}   {1}", Data.reducePeopleCurveIndex, course->weight);
    Data.needPopStart = true;
    Data.curLevel = Data.oldLevel = Data.oldPeople = 0;
    Data.curPeople = Everybody;
    Data.headIdArray = NeighbourFaces::Deal(Dice(), KnownHeads);
    SaveToLocal();
}

bool LavaDungeonModel::CanStart() const
{
    return Data.activityState == LavaDungeonState::Wait && CheckActivityIsOpen() && CheckIsInActivityOpenDay();
}

void LavaDungeonModel::StartRun()
{
    if (!CanStart())
        return;
    if (std::exchange(Data.isFirstOpen, false))
        Analytics::Record("LavaQuest_First_Open");
    Analytics::Record("LavaQuest_Challenge_Start");
    Data.activityState = LavaDungeonState::Open;
    // The end is counted from the start and not from midnight, so a run may reach into a day
    // without lava; IsInSight therefore asks IsRunning as well.
    Data.endTime = DateTime::Now().AddDays(RunDays);
    SaveToLocal();
}

void LavaDungeonModel::StartMenuWasSeen()
{
    Data.isFirstPop = Data.needPopStart = false;
    SaveToLocal();
}

void LavaDungeonModel::ReducePeople()
{
    // The remainder keeps an index from a damaged save inside the table. curLevel must be at least
    // 1 here, so both callers raise it first.
    const Course& course = Courses.at(static_cast<size_t>(Data.reducePeopleCurveIndex) % Courses.size());
    const Crowd& crowd = course.stones.at(static_cast<size_t>(Data.curLevel - 1));
    // A crowd is never 0, so from here IsStepDue holds until the step is cleared.
    Data.oldPeople = Data.curPeople;
    Data.curPeople = Dice().Range(crowd.least, crowd.below);
}

// A level may be won that is not the player's newest; it does not count here.
void LavaDungeonModel::OnGameWin(int levels)
{
    if (!IsRunning() || !IsUnlock() || levels < 1)
        return;
    Data.oldLevel = Data.curLevel;
    // From stone 2 one win leads to stone 3 and reads the third crowd. Several levels at once
    // still make one step, which stops at the last stone.
    Data.curLevel = std::min(Data.curLevel + levels, LastStone);
    ReducePeople();
    if (Data.curLevel == LastStone)
        WinRun();
    SaveToLocal();
}

void LavaDungeonModel::WinRun()
{
    const DateTime now = DateTime::Now();
    Analytics::Record("LavaQuest_Challenge_Success");
    // From now on CheckActivityIsOpen is false for this day's id, and CanStart with it, while the
    // id stays in the list.
    Data.finishedActivityIDList.push_back(Data.currentActivityID);
    Data.isCanClaimedReward = true;
    Data.successPeopleNum = Data.curPeople;
    // No cooling after a win: AreStonesHot is false at once, and FollowCalendar can turn ClearTime
    // into Wait as soon as the prize is taken.
    Data.restartTime = now;
    // This win is counted before the comparison, so the one that reaches the maximum is already
    // the last.
    const bool isLast = ++Data.todayOpenCount >= Constant::GameConfig::LavaDungeonOpenCountMax || IsLastDayOfWeek(now);
    Data.activityState = isLast ? LavaDungeonState::Clear : LavaDungeonState::ClearTime;
    BalloonRace::TryOpen(now);
}

// The others go on while the player falls.
void LavaDungeonModel::OnGameFail()
{
    if (!IsRunning())
        return;
    Analytics::Record("LavaQuest_Challenge_Fail", {{"progress", Data.curLevel}});
    Data.oldLevel = Data.curLevel;
    // The missed stone is saved, so that the fall can be shown between oldLevel and curLevel.
    Data.curLevel = std::min(Data.curLevel + 1, LastStone);
    ReducePeople();
    const DateTime now = DateTime::Now();
    const DateTime midnight = ActivityScheduleHelper::GetLavaActivityEndTimeForMoment(now);
    const DateTime cooled = now.AddMinutes(CoolingMinutes);
    // A loss at 23:57 on a Friday would cool down at 00:02, past the end of the day, so the lava
    // closes. Earlier in the week the same loss only has its wait cut short at midnight.
    const bool isOverForToday = !CheckIsInActivityOpenDay() || (cooled >= midnight && IsLastDayOfWeek(now));
    Data.activityState = isOverForToday ? LavaDungeonState::Close : LavaDungeonState::Time;
    Data.restartTime = std::min(cooled, midnight);
    SaveToLocal();
}

void LavaDungeonModel::ClearOldData()
{
    Data.oldLevel = Data.oldPeople = 0;
    SaveToLocal();
}

// --- The prize

int LavaDungeonModel::GetRewardCoinNum() const
{
    constexpr int All = 10000, Least = 9;
    // Ten thousand coins divided among 9 to 18 people: eleven winners read index 2 and get 910
    // each.
    constexpr std::array Shares{1112, 1000, 910, 833, 769, 714, 666, 625, 588, 555};
    const int people = Data.successPeopleNum;
    if (people < 1) {
        Log::Error("LavaDungeon : 胜利人数记录错误");
        return 0;
    }
    if (people >= Least && people < Least + static_cast<int>(Shares.size()))
        return Shares.at(static_cast<size_t>(people - Least));
    Log::Error("LavaDungeon: 当前人数错误");
    // Outside the table the share is divided directly and capped: 20 people give 500, while 5
    // would give 2000 and get 1000. The check for less than one above keeps the divisor from being
    // zero.
    return std::min(All / people, 1000);
}

int LavaDungeonModel::TakeReward()
{
    // Lowering the flag while reading it makes a second call answer 0.
    if (!std::exchange(Data.isCanClaimedReward, false))
        return 0;
    // Must be read before successPeopleNum is zeroed, or the share would come out as 0.
    const int coins = GetRewardCoinNum();
    Data.successPeopleNum = 0;
    Data.oldLevel = Data.oldPeople = 0;
    SaveToLocal();
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, coins);
    return coins;
}
