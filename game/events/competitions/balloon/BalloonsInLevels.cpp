// What levels have to do with the race: each win lifts the player's balloon, and a loss lets it sink.

#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/flow/ProcedureUtil.h"
#include "game/level/lost/LevelLoss.h"
#include "game/level/lost/LoseReward.h"
#include "game/level/won/WinBooking.h"

REGISTER(WinBooking::Witnesses, 20, BalloonRiseModel,
         [](const PlinketPanelData&) { BalloonRiseModel::Now().GameWin(); })

REGISTER(LevelLoss::Witnesses, 50, BalloonRiseModel, [] { BalloonRiseModel::Now().GameLose(); })

LOSE_REWARD(40, BalloonRiseFailPanel, []() -> std::optional<LoseReward> {
    if (!BalloonRiseModel::Now().IsScoreAtStake() || ProcedureUtil::IsPlayingCalendarChallenge())
        return {};
    const auto& race = BalloonRiseModel::Now().Data;
    return LoseReward{std::to_string(race.score) + "/" + std::to_string(race.stageTarget), "Balloon", "",
                      "LoseReward.{0}Splash Dash{1}"};
})
