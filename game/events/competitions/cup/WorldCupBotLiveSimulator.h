#pragma once

#include "engine/core/Random.h"
#include "game/events/competitions/cup/WorldCupRobotConfig.h"

#include <optional>

// Plays one side of a match for the game, as a person would: a set every few seconds, more points while they follow
// each other, and now and then a lost level, which locks the score for a while. Whoever plays against the player
// watches the player's score, hurries when far behind and loses a level when far ahead.
class WorldCupBotLiveSimulator {
public:
    WorldCupBotLiveSimulator(WorldCupRound round, uint64_t seed, float elapsedSec = 0,
                             const WorldCupRobotConfig& config = WorldCupRobotConfig::Get());

    static constexpr float Exact = 0.1f, Quick = 0.5f; // steps in seconds; with longer ones come fewer points
    void PlayAlone(float untilSec, WorldCupTimeline& own, float longestStep = Quick);
    void PlayAgainst(const WorldCupTimeline& rival, float untilSec, WorldCupTimeline& own);
    float MatchTime() const { return matchTime; }
    int BotMaxCombo() const { return maxCombo; }
    int BotTotalLocks() const { return totalLocks; }
    float BotTotalLockDuration() const { return totalLockDuration; }

private:
    void Step(float seconds, WorldCupTimeline& own, const WorldCupTimeline* rival);
    void EvaluateRubberBand(int score, int rivalScore);
    void Forget(); // what was made of the rival's score
    void Lock(WorldCupTimeline& own);
    int RollScoreIncrement();
    float Draw(float min, float max); // in tenths of a second

    WorldCupHabits habits;
    WorldCupRubberBandConfig rubber;
    WorldCupScoringConfig scoring;
    Random random;
    float matchTime;
    float lockLeft = 0;
    float sinceAction = 0;
    float untilAction;
    float sinceRubberCheck = 0;
    int combo = 0, maxCombo = 0;
    int totalLocks = 0;
    float totalLockDuration = 0;

    float lockChanceMult = 1;
    float intervalDelta = 0;
    std::optional<float> forcedLockAt;
};
