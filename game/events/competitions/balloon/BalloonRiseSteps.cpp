#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/rewards/RewardManager.h"

// When the race speaks up by itself: its invitation, once for each stage, and how a stage has ended.
namespace {

ARRIVAL_STEP(
    ShowBalloonRiseStartMenu, .form = "BalloonRiseStartMenu", .isDue = [](ProcedureSkipType) {
        BalloonRiseModel& race = BalloonRiseModel::Now();
        return race.CheckIsOpen() && !race.IsStageRunning() && !race.IsStageOver() && !race.Data.showedStartMenu;
    })

ARRIVAL_STEP(
    ShowBalloonRiseRewardProcess, .form = "BalloonRiseMainMenu",
    .isDue = [](ProcedureSkipType) { return BalloonRiseModel::Now().IsStageOver(); },
    .isOwed = [] { return BalloonRiseModel::Now().IsStageOver(); })

REGISTER(LegacyRegistrar::LongAbsence, 40, BalloonRise,
         [] { RewardManager::Instance().AddNeedGetReward(BalloonRiseModel::Now().Settle()); })

} // namespace
