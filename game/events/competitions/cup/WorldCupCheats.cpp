/*
 * Gives testers commands to read the cup's countdown, shift its clock, add points, lock them,
 * start a cup and open its panel. They work on the current WorldCupModel. No time is waited for:
 * the clock cheats move the start of the tournament into the past, and what is measured from it
 * follows.
 */
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/framework/Cheats.h"
#include "game/framework/Dice.h"
#include "game/framework/Log.h"
#include "game/ui/GameUIComponent.h"

namespace {

constexpr const char* NoMatch = "当前无进行中的世界杯比赛";

std::string TimeLeft()
{
    // Below an hour only minutes and seconds are written, as 07:05; from an hour on the hours come
    // first, as 01:07:05.
    const TimeSpan left = WorldCupModel::Now().MatchEnd() - DateTime::Now();
    return left.TotalHours() < 1 ? Format("{0:D2}:{1:D2}", left.Minutes(), left.Seconds())
                                 : Format("{0:D2}:{1:D2}:{2:D2}", left.Hours(), left.Minutes(), left.Seconds());
}

std::string Countdown()
{
    return "世界杯倒计时 " + (WorldCupModel::Now().IsInMatch() ? TimeLeft() : "无进行中比赛");
}

void MoveClock(TimeSpan ahead)
{
    WorldCupModel& cup = WorldCupModel::Now();
    cup.Set(cup.Data.TournamentStartTime, cup.Data.TournamentStartTime - ahead);
}

void HalveCountdown()
{
    if (!WorldCupModel::Now().IsInMatch())
        return Log::Info(NoMatch);
    // Half of what is left is taken off: with 40 minutes to go the start moves back 20, and 20
    // remain.
    MoveClock(TimeSpan::Seconds((WorldCupModel::Now().MatchEnd() - DateTime::Now()).TotalSeconds() / 2));
    Log::Info("世界杯倒计时已减半，剩余 {0}", TimeLeft());
}

void LetTimePass(int minutes)
{
    if (WorldCupModel::Now().HasJoinedTournament())
        MoveClock(TimeSpan::Minutes(minutes));
}

// Counts also while the points are locked, and unlocks them.
void AddPoints(int points)
{
    WorldCupModel& cup = WorldCupModel::Now();
    if (points < 1)
        return Log::Info("加分须大于 0");
    if (!cup.IsInMatch())
        return Log::Info(NoMatch);
    // Must come before the points are added, which a lock would otherwise keep out.
    cup.OnLevelWonUnlock();
    cup.TryAddComboScore(points);
    Log::Info("世界杯积分 +{0}，当前 {1}", points, cup.GetCurrentMatch()->TimelineA.GetFinalScore());
}

CHEATS(Activity,
       {{1, "CupClock", Countdown},
        {2, "CupHalf", "减半", HalveCountdown},
        {.order = 3,
         .name = "CupPoints",
         .label = "己方+{0}分",
         .pressWith = AddPoints,
         .number = {.usual = [] { return 1000; }}},
        {200, "Cup", "开始世界杯", [] { WorldCupModel::Now().StartNewTournament(WorldCupBracket::Draw(Dice())); }},
        {.order = 201,
         .name = "CupMinutes",
         .label = "世界杯快进 {0} 分钟",
         .pressWith = LetTimePass,
         .number = {.usual = [] { return 5; }}},
        {202, "CupLock", "世界杯积分锁定", [] { WorldCupModel::Now().OnLevelFailedOrQuit(); }},
        {203, "CupPlayers", "世界杯选手", [] { GameManager::UI().ShowUIForm("WorldCupMatchPanel"); }}})

} // namespace
