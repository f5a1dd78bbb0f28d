/*
 * Answers questions that other parts of the game ask about the cup, from the state of
 * WorldCupModel at that moment. A match counts as a race in levels except during a calendar
 * challenge.
 */
#include "game/data/models/LevelModel.h"
#include "game/events/common/CupOrDuel.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/level/tiles/SpecialTiles.h"

// What steps back while there is a cup.

namespace {

bool HasRaceInLevels()
{
    return WorldCupModel::Now().IsInMatch() && !ProcedureUtil::IsPlayingCalendarChallenge();
}

ANSWER(LevelModel::IsCoinPatternSuppressed, HasRaceInLevels)
ANSWER(SpecialTiles::ShouldUseWorldCupGoldCollectFlyEffect, HasRaceInLevels)
ANSWER(CupOrDuel::IsCupToBeWon, [] {
    const WorldCupModel& cup = WorldCupModel::Now();
    // Without wins left today the cup still counts while its status is PendingClaim.
    return ActivityScheduleHelper::IsWorldCupActivityOpen(DateTime::Now()) && WorldCupModel::CanParticipate() &&
           (cup.HasRemainingDailyChampionWins() || cup.Data.Status == WorldCupStatus::PendingClaim);
})

} // namespace
