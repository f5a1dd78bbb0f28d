#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/events/competitions/balloon/DTBalloonRiseScheduleData.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/rewards/RewardManager.h"

// When the race speaks up by itself: its invitation, once for each stage, and how a stage has ended.
namespace {

ARRIVAL_STEP(
    ShowBalloonRiseStartMenu, .form = "BalloonRiseStartMenu",
    .isDue =
        [](ProcedureSkipType) {
            BalloonRiseModel& race = BalloonRiseModel::Now();
            return race.CheckIsOpen() && !race.IsStageRunning() && !race.IsStageOver() && !race.Data.showedStartMenu;
        },
    .rank = 6, .group = "BalloonRise", .turn = 19)

ARRIVAL_STEP(
    ShowBalloonRiseRewardProcess, .form = "BalloonRiseMainMenu",
    .isDue = [](ProcedureSkipType) { return BalloonRiseModel::Now().IsStageOver(); },
    .isOwed = [] { return BalloonRiseModel::Now().IsStageOver(); }, .afterStart = 34, .isNewsOfDays = true, .rank = 6,
    .group = "BalloonRise", .turn = 20)

// On days that the table names it is open to all. On others a great win opens it.
REGISTER(PlayerDataComponent::NewDays, 15, BalloonRise, [] {
    if (const DateTime now = DateTime::Now(); DTBalloonRiseScheduleData::Get().GetNowActiveActivityEndTime() > now)
        BalloonRiseModel::Now().TryOpenFromActivityTrigger(now);
})

REGISTER(LegacyRegistrar::LongAbsence, 40, BalloonRise,
         [] { RewardManager::Instance().AddNeedGetReward(BalloonRiseModel::Now().Settle()); })

} // namespace
