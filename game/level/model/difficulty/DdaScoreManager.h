#pragma once

#include "engine/core/Enums.h"
#include "game/data/models/PlayerBehaviorModelData.h"

#include <optional>

ENUM(DdaScoreEvent, Win, Fail, Quit, UseProp, UseContinue)

// How well somebody plays, from 0 to 100: wins count for it, losses and help against it.
struct DdaScoreManager {
    static constexpr int ScoreMin = 0, ScoreMax = 100;
    static constexpr int DeltaWin = 10, DeltaFail = -20, DeltaQuit = -5, DeltaUseProp = -5, DeltaUseContinue = -10;

    static int GetDelta(DdaScoreEvent event);
    static void AddScore(DdaModelData& data, DdaScoreEvent event);
    static int GetPlayerLevelByScore(int score);                                 // 1 to 4
    static std::optional<int> TryGetLevelTransition(int oldScore, int newScore); // the new one, when it is another

    // What happened counts for the player, and for the streak that makes levels harder.
    static void AddDdaScoreAndTrackLevelChange(DdaScoreEvent event, bool isCoinPattern);
};
