// The wins of those events that live in the player's records alone.

#include "engine/core/DateTime.h"
#include "game/data/models/BalloonRiseModel.h"
#include "game/level/won/WinBooking.h"

REGISTER(WinBooking::Witnesses, 20, BalloonRiseModel, [](const PlinketPanelData&) {
    BalloonRiseModel& race = BalloonRiseModel::Instance();
    if (DateTime::Now() >= race.Data.stageEndTime)
        return;
    race.SetWinningStreakTimes(race.Data.winningStreakTimes + 1);
    race.SetScore(race.Data.winningStreakTimes);
    race.SetScoreChange(true);
    if (race.Data.score >= race.Data.stageTarget)
        race.SetCheckIsFinishStage(true);
})
