/*
 * Moves a simulated player through match time in small steps and appends each change of score or
 * lock to a timeline. PlayAlone and PlayAgainst both run Step, but only the second passes a rival,
 * whose score then shifts the pace and the locks. A later call goes on where the last one stopped
 * and needs the same timeline, since score and lock are read back from its end.
 */
#include "game/events/competitions/cup/WorldCupBotLiveSimulator.h"

WorldCupBotLiveSimulator::WorldCupBotLiveSimulator(WorldCupRound round, uint64_t seed, float elapsedSec,
                                                   const WorldCupRobotConfig& config)
    : habits(config.GetRoundConfig(round)), rubber(config.Rubberband), scoring(config.Scoring), random(seed),
      matchTime(elapsedSec), untilAction(Draw(habits.UpdateIntervalMin, habits.UpdateIntervalMax))
{
}

void WorldCupBotLiveSimulator::PlayAlone(float untilSec, WorldCupTimeline& own, float longestStep)
{
    // Without a rival, nothing left from an earlier PlayAgainst may go on shaping the play.
    Forget();
    while (matchTime < untilSec)
        Step(std::min(longestStep, untilSec - matchTime), own, nullptr);
}

void WorldCupBotLiveSimulator::PlayAgainst(const WorldCupTimeline& rival, float untilSec, WorldCupTimeline& own)
{
    while (matchTime < untilSec)
        Step(std::min(Exact, untilSec - matchTime), own, &rival);
}

void WorldCupBotLiveSimulator::Step(float seconds, WorldCupTimeline& own, const WorldCupTimeline* rival)
{
    matchTime += seconds;
    const int score = own.GetFinalScore();
    if (own.Last().IsLocked && (lockLeft -= seconds) <= 0)
        own.Append(matchTime, score, false);

    sinceRubberCheck += seconds;
    if (rival && rubber.LeadLock && sinceRubberCheck >= rubber.CatchUpInterval) {
        sinceRubberCheck = 0;
        EvaluateRubberBand(score, rival->GetFinalScore());
    }
    if (forcedLockAt && matchTime >= *forcedLockAt)
        return Lock(own);

    sinceAction += seconds;
    if (sinceAction < untilAction)
        return;
    sinceAction = 0;
    untilAction = Draw(habits.UpdateIntervalMin + intervalDelta, habits.UpdateIntervalMax + intervalDelta);
    // An action that falls due during a lock is spent without points; the wait for the next one
    // has already been drawn.
    if (own.Last().IsLocked)
        return;
    // A forced lock that is pending takes the next action even before its time has come.
    if (score >= habits.LockScoreThreshold && (forcedLockAt || random.Chance(habits.LockChance * lockChanceMult)))
        return Lock(own);
    own.Append(matchTime, score + RollScoreIncrement(), false);
}

void WorldCupBotLiveSimulator::EvaluateRubberBand(int score, int rivalScore)
{
    Forget();
    const auto own = static_cast<float>(score), other = static_cast<float>(rivalScore);
    const bool isBehind = own < rubber.CatchUpThreshold * other;
    // In the final phase no lock is forced: the pace goes up in either case, by twice the bonus
    // when behind.
    if (WorldCupMatchRecord::DurationSec - matchTime <= rubber.FinalPhaseTime) {
        intervalDelta = -rubber.CatchUpSpeedBonus * (isBehind ? 2 : 1);
    } else if (isBehind) {
        lockChanceMult = 0;
        intervalDelta = -rubber.CatchUpSpeedBonus;
    } else if (own > rubber.LeadThreshold * other && score >= habits.LockScoreThreshold) {
        forcedLockAt = matchTime + rubber.LeadInterval;
    }
}

void WorldCupBotLiveSimulator::Forget()
{
    lockChanceMult = 1;
    intervalDelta = 0;
    forcedLockAt.reset();
}

void WorldCupBotLiveSimulator::Lock(WorldCupTimeline& own)
{
    lockLeft = Draw(habits.LockTimeMin, habits.LockTimeMax);
    ++totalLocks;
    // The whole drawn time is counted, even if the match ends sooner.
    totalLockDuration += lockLeft;
    forcedLockAt.reset();
    combo = 0;
    own.Append(matchTime, own.GetFinalScore(), true);
}

int WorldCupBotLiveSimulator::RollScoreIncrement()
{
    const float keepChance = random.Range(habits.ComboKeepChanceMin, habits.ComboKeepChanceMax);
    // A set that breaks the combo still counts as the first of a new one, as does the first set
    // after a lock.
    combo = combo > 0 && random.Chance(keepChance) ? std::min(combo + 1, WorldCupScoringConfig::MaxCombo) : 1;
    maxCombo = std::max(maxCombo, combo);
    return scoring.GetComboScore(combo);
}

float WorldCupBotLiveSimulator::Draw(float min, float max)
{
    constexpr float Least = 0.1f, Tenths = 10;
    // Whole tenths are drawn: 2 to 3.5 seconds become Range(20, 36), divided by ten. A negative
    // intervalDelta can't push a wait below 0.1.
    const auto tenths = [=](float seconds) { return static_cast<int>(std::max(Least, seconds) * Tenths); };
    return static_cast<float>(random.Range(tenths(min), tenths(max) + 1)) / Tenths;
}
