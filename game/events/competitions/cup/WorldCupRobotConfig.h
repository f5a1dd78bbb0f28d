#pragma once

#include "game/events/competitions/cup/DTWorldCupPKRobotData.h"
#include "game/events/competitions/cup/WorldCupBracket.h"
#include "game/events/competitions/cup/WorldCupScoringConfig.h"

#include <optional>

struct WorldCupRoundConfig : WorldCupHabits {
    int RoundId = 0;
    std::string Name;     // for developers
    int TargetLevels = 0; // that a player is thought to win meanwhile
    int TargetScore = 0;  // fills the bar

    FIELDS(WorldCupRoundConfig, WorldCupHabits, RoundId, Name, TargetLevels, TargetScore)
};

// What the player's opponent makes of the player's points. Times are in seconds.
struct WorldCupRubberBandConfig {
    float CatchUpThreshold = 0.75f; // of the player's points: with fewer, the opponent hurries
    float LeadThreshold = 1.2f;     // with more, it soon loses a level
    float CatchUpInterval = 30;     // between two looks at them
    float LeadInterval = 30;        // until that level is lost
    float FinalPhaseTime = 60;
    float CatchUpSpeedBonus = 0.5f;
    bool LeadLock = true;         // false: the opponent does not look
    float MatchStartGraceSec = 0; // so long the others seem to have no points yet

    FIELDS(WorldCupRubberBandConfig, void, CatchUpThreshold, LeadThreshold, CatchUpInterval, LeadInterval,
           FinalPhaseTime, CatchUpSpeedBonus, LeadLock, MatchStartGraceSec)
};

// How those play who are played by the game, and what a set brings to everybody.
struct WorldCupRobotConfig {
    std::vector<WorldCupRoundConfig> Rounds;
    WorldCupRubberBandConfig Rubberband;
    WorldCupScoringConfig Scoring;

    static const WorldCupRobotConfig& Get(); // of the running game
    static WorldCupRobotConfig Create();     // by the table
    static WorldCupRobotConfig CreateDefault();
    static std::optional<WorldCupRobotConfig> LoadFromJson(std::string_view json); // none: it does not fit

    WorldCupRoundConfig GetRoundConfig(WorldCupRound round) const; // of another round, if this one has none
    void MergeRoundRows(const std::vector<WorldCupPKRobotRow>& rows);

    FIELDS(WorldCupRobotConfig, void, Rounds, Rubberband, Scoring)
};
