/*
 * Keeps the record of solved days, deals the puzzles and pays for days and chests. A round runs
 * from StartCalendarChallenge, which sets the day being played, through GetRandomLevel, which
 * deals or recalls its level, to CalendarChallengeWin or CalendarChallengeFail, which clear it. A
 * win leaves LastWinDate behind, and DueChest and OpenChest work from it until it is reset.
 * Progress is not stored but counted from the solved days, which are kept under fixed date keys.
 */
#include "game/events/seasonal/calendar/CalendarChallengeModel.h"

#include "engine/core/Format.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/DTLevelID.h"
#include "game/events/seasonal/calendar/DTCalendarChallengeData.h"
#include "game/flow/ProcedureUtil.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Dice.h"
#include "game/framework/LedgerNotes.h"
#include "game/framework/Log.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

MODEL(33, CalendarChallengeModel)
LEDGER_NOTE(CalendarChallengeModel)
REGISTER(FirebaseServiceUtil::ModelsOfEvents, 0, CalendarChallengeModel,
         []() -> IServiceModel& { return CalendarChallengeModel::Instance(); })
REGISTER(LedgerNotes::All, 0, PuzzleBegun, [] { // it is paid before
    return std::string(CalendarChallengeModel::Instance().IsPlayingCalendarChallenge() ? "playing" : "");
})

namespace {

constexpr int FirstChallengeLevel = 9000000;

// The same in every language, so that a day keeps its place when the player changes it.
std::string DayKey(DateTime day)
{
    return Format("{0:yyyy-MM-dd}", day);
}

std::string MonthKey(DateTime day)
{
    return Format("{0:yyyy-MM}", day);
}

DateTime FirstOfMonth(DateTime day)
{
    return {day.Year(), day.Month(), 1};
}

void Pay(const std::vector<ItemData>& prizes)
{
    ReceivedItemsModel::Instance().LeaveOut(prizes);
    RewardManager::Instance().AddNeedGetReward(prizes);
}

bool HasCounted(const std::map<std::string, int>& counts, const std::string& key)
{
    // Uses find because operator[] would add an entry for each day that is merely asked about.
    const auto found = counts.find(key);
    return found != counts.end() && found->second > 0;
}

} // namespace

CloudFields CalendarChallengeModel::FieldsInCloud(CalendarChallengeData& record)
{
    // LastWinDate is not among these fields, so WhenRestored works out unpaid chests from the
    // solved days and the chest counts.
    return {CLOUD(record, FinishDays), CLOUD(record, MonthlyChestStatus), CLOUD(record, DailyLevelNum),
            CLOUD(record, RandomLevelQueue)};
}

// A phone uploads the day that was won before its chest is opened, and may be put away then: the next one pays for it.
void CalendarChallengeModel::WhenRestored()
{
    Data.LastWinDate = DateTime::Min;
    for (DateTime month : {LastDay(), DateTime::Today()}) {
        const int solved = GetChallengeProgressByMonth(month);
        const auto reached = std::ranges::count_if(GetRewardNeedDays(month), [=](int days) { return days <= solved; });
        // With 15 days solved two chests are reached; if one was opened, chest 1 is paid and the
        // count becomes 2. The count is changed in place, so a second run pays nothing more.
        for (int& opened = Data.MonthlyChestStatus[MonthKey(month)]; opened < reached; ++opened)
            Pay(DTCalendarChallengeData::Get().GetRewardsByLevel(opened));
    }
}

// --- The days

bool CalendarChallengeModel::CheckFinishDay(DateTime day) const
{
    return HasCounted(Data.FinishDays, DayKey(day));
}

int CalendarChallengeModel::GetChallengeProgressByMonth(DateTime month) const
{
    int solved = 0;
    for (int day = 1; day <= DateTime::DaysInMonth(month.Year(), month.Month()); ++day)
        solved += CheckFinishDay({month.Year(), month.Month(), day});
    return solved;
}

DateTime CalendarChallengeModel::LastDay()
{
    // The first day of last month, the oldest one offered: 15 March goes to 1 March, a day back
    // into February, then to 1 February.
    return FirstOfMonth(FirstOfMonth(DateTime::Today()).AddDays(-1));
}

std::optional<DateTime> CalendarChallengeModel::GetNearestUncompletedLevel() const
{
    // Searches from today backwards, so the latest unsolved day wins.
    for (DateTime day = DateTime::Today(); day >= LastDay(); day = day.AddDays(-1))
        if (!CheckFinishDay(day))
            return day;
    return std::nullopt;
}

std::array<int, 4> CalendarChallengeModel::GetRewardNeedDays(DateTime month)
{
    // The last chest takes the whole month, so its threshold moves between 28 and 31.
    return {7, 14, 21, DateTime::DaysInMonth(month.Year(), month.Month())};
}

// --- Playing one

// The player's habits go by universal time: in most places, what was played last evening may still count as today's.
bool CalendarChallengeModel::IsTodayFree() const
{
    const DateTime today = DateTime::Today();
    const bool wasUsed = PlayerBehaviorModel::Instance().HasUsedTodayFreeChance();
    // The used chance counts against today only if a level was also dealt under today's key.
    return !CheckFinishDay(today) && !(wasUsed && Data.DailyLevelNum.contains(DayKey(today)));
}

void CalendarChallengeModel::StartCalendarChallenge(DateTime day, StartType type)
{
    constexpr int CalendarBgIndex = 900001;
    startType = type;
    playing = day;
    Set(Data.StartedDay, day.Date());
    PlayerBehaviorModel& habits = PlayerBehaviorModel::Instance();
    // Any start of today's puzzle uses up the chance, however it was paid for; older days leave it
    // alone.
    if (day.Date() == DateTime::Today())
        habits.RecordHasUsedTodayFreeChance(true);
    if (!habits.DailyFirstStartLevel()) {
        Analytics::Record("DailyChallenge_Start_One_Level_Day");
        habits.RecordDailyFirstStartLevel(true);
    }
    GameManager::Process().UnregisterAll();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::ChangBGImageID, {CalendarBgIndex}));
    GameManager::Task().AddDelayTriggerTask(0.1f, [] { ProcedureUtil::ProcedureMapToGame(); });
}

int CalendarChallengeModel::GetRandomLevel()
{
    constexpr int SomeLevels = 30;
    if (!playing)
        return FirstChallengeLevel + Dice().Range(1, SomeLevels + 1);
    const std::string day = DayKey(*playing);
    // A day keeps the level it was first dealt, so trying again brings the same puzzle.
    if (const auto dealt = Data.DailyLevelNum.find(day); dealt != Data.DailyLevelNum.end())
        return dealt->second;
    // The number is stored and returned with the base added: 12 becomes 9000012.
    const int level = FirstChallengeLevel + Deal();
    Data.RandomLevelQueue.push_back(level);
    Data.DailyLevelNum.emplace(day, level);
    SaveToLocal();
    return level;
}

// One easy puzzle, then two hard ones. Each comes once before any comes again.
int CalendarChallengeModel::Deal()
{
    constexpr int Beat = 3;
    // The count runs 0, 1, 2 and wraps: 0 is the easy one, 1 and 2 are hard.
    const bool isHard = Data.RandomCount != 0;
    std::vector<int>& queue = isHard ? Data.HardRandomLevelQueue : Data.EasyRandomLevelQueue;
    if (queue.empty())
        queue = DTLevelID::Get().GetChallengeLevelList(isHard);
    const int level = queue.front();
    queue.erase(queue.begin());
    Log::Info("RandomLevel {0}, IsHard: {1}, RandomCount: {2}", level, isHard, Data.RandomCount);
    Data.RandomCount = (Data.RandomCount + 1) % Beat;
    return level;
}

bool CalendarChallengeModel::WasLostBefore() const
{
    return playing && HasCounted(levelPlayedTimes, DayKey(*playing));
}

void CalendarChallengeModel::CalendarChallengeWin()
{
    if (!playing)
        return;
    Data.LastWinDate = *playing;
    Data.StartedDay = DateTime::Min;
    ++Data.FinishDays[DayKey(*playing)];
    // Cleared after its last use above. A second call then stops at the check, so the prize is
    // paid once per round.
    playing.reset();
    SaveToLocal();
    Pay({{TotalItemData::Coin, Prize}});
}

void CalendarChallengeModel::CalendarChallengeFail()
{
    if (!playing)
        return;
    levelPlayedTimes[DayKey(*playing)] = 1;
    // Moves the day over in one step: the menu opens on it, and no round is left running.
    LastFailDate = std::exchange(playing, std::nullopt);
    Set(Data.StartedDay, DateTime::Min);
}

// --- The chests

std::optional<int> CalendarChallengeModel::DueChest() const
{
    if (!NeedToShowAnim())
        return std::nullopt;
    const std::array<int, 4> needed = GetRewardNeedDays(Data.LastWinDate);
    // Looks for an exact match, so a chest falls due just on the win that reaches it: 14 solved
    // days give chest 1, 15 give none.
    const auto reached = std::ranges::find(needed, GetChallengeProgressByMonth(Data.LastWinDate));
    return reached == needed.end() ? std::nullopt : std::optional(static_cast<int>(reached - needed.begin()));
}

// Of the month of the day that was won, which may be over by now.
std::vector<ItemData> CalendarChallengeModel::OpenChest(int chest)
{
    Analytics::Record("DailyChallenge_Open_Chest", {{"ChestLevel", chest}});
    if (chest == 0)
        Analytics::Record("DailyChallenge_ClaimChest_1");
    const std::vector<ItemData> prizes = DTCalendarChallengeData::Get().GetRewardsByLevel(chest);
    Pay(prizes);
    // The month is taken from LastWinDate, so this has to come before the reset.
    ++Data.MonthlyChestStatus[MonthKey(Data.LastWinDate)];
    Data.LastWinDate = DateTime::Min;
    SaveToLocal();
    return prizes;
}

void CalendarChallengeModel::FinishAllSince(DateTime first)
{
    // Days that already have a count keep it, as try_emplace adds only missing keys.
    for (DateTime day = DateTime::Today(); day >= first; day = day.AddDays(-1))
        Data.FinishDays.try_emplace(DayKey(day), 1);
    SaveToLocal();
}
