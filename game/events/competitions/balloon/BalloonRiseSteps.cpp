#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/rewards/RewardManager.h"

// When the race speaks up by itself: its invitation, once for each stage, and how a stage has ended.
namespace {

ARRIVAL_STEP(
    ShowBalloonRiseStartMenu, .form = "BalloonRiseStartMenu",
    .isDue =
        [](ProcedureSkipType) {
            BalloonRiseModel& race = BalloonRiseModel::Instance();
            return race.CheckIsOpen() && !race.IsStageRunning() && !race.IsStageOver() && !race.Data.showedStartMenu;
        },
    .rank = 6, .group = "BalloonRise", .turn = 19)

ARRIVAL_STEP(
    ShowBalloonRiseRewardProcess, .form = "BalloonRiseMainMenu",
    .isDue = [](ProcedureSkipType) { return BalloonRiseModel::Instance().IsStageOver(); },
    .isOwed = [] { return BalloonRiseModel::Instance().IsStageOver(); }, .afterStart = 34, .isNewsOfDays = true,
    .rank = 6, .group = "BalloonRise", .turn = 20)

REGISTER(LegacyRegistrar::LongAbsence, 40, BalloonRise,
         [] { RewardManager::Instance().AddNeedGetReward(BalloonRiseModel::Instance().Settle()); })

} // namespace
