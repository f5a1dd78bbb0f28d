// When a season of the pass begins and ends for the player: on the way back to the map.

#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Constant.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/progression/pass/TilePassEndMenu.h"
#include "game/progression/pass/TilePassLastChanceMenu.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassStartMenu.h"
#include "game/ui/GameUIComponent.h"

namespace {

TilePassModel& Pass()
{
    return TilePassModel::Instance();
}

Action EndOf(ProcessType step)
{
    return [step] { GameManager::Process().EndProcess(step); };
}

DateTime EndOfRunningSeason()
{
    return ActivityScheduleHelper::GetTilePassNowActivePeriodEndTime(DateTime::Now());
}

// Who comes in its last days would soon be asked to pay for a season that was hardly played, and begins with the next.
bool IsNewSeason(ProcedureSkipType)
{
    const DateTime end = EndOfRunningSeason();
    return Pass().IsUnlockByLevel() && !Pass().ShowedStartMenu() && !Pass().IsSeasonOver() &&
           (end > DateTime::Now().AddDays(TilePassModel::LastDays) || Pass().GoesOn());
}

void ShowNextStartMenu()
{
    const Action end = EndOf(ProcessType::ShowTilePassStartMenu);
    Pass().BeginSeason(EndOfRunningSeason());
    GameManager::UI().ShowUIForm<TilePassStartMenu>(
        [end](UIForm& menu) {
            menu.onHideCompleteAction = end;
            Pass().SetShowedStartMenu(true);
            GameManager::Event().Fire(nullptr, FeatureUnlockEventArgs::Create("System_Pass"));
        },
        end);
}

bool IsSeasonOver(ProcedureSkipType)
{
    return Pass().IsSeasonOver();
}

void ShowEndMenu()
{
    const Action end = EndOf(ProcessType::ShowTilePassEndProcess);
    GameManager::UI().ShowUIForm<TilePassEndMenu>([end](UIForm& menu) { menu.onHideCompleteAction = end; }, end);
}

void ShowEnd()
{
    if (Pass().IsVIP())
        return ShowEndMenu();
    GameManager::UI().ShowUIForm<TilePassLastChanceMenu>(
        [](UIForm& offer) { offer.onHideCompleteAction = ShowEndMenu; },
        [] {
            if (GameManager::Process().IsContainProcess(ProcessType::ShowTilePassEndProcess))
                ShowEndMenu(); // else a level was chosen meanwhile, and both come after it
        });
}

// A season that was begun while the clock was ahead ends with the one that runs: its ticket may have been paid for.
void FollowClock()
{
    const DateTime end = EndOfRunningSeason();
    if (end == DateTime::Min) // the clock is months behind
        return;
    Pass().LookAtClock();
    if (Pass().EndTime() != end &&
        (Pass().GoesOn() || ActivityScheduleHelper::IsFromWrongClock(
                                Pass().EndTime(), ActivityScheduleHelper::TilePassPeriodDays, DateTime::Now())))
        Pass().BeginSeason(end);
}

ARRIVAL_STEP(ShowTilePassStartMenu, .play = ShowNextStartMenu, .isDue = IsNewSeason, .rank = 2, .group = "TilePass",
             .turn = 20, .introducedAt = Constant::GameConfig::UnlockTilePassLevel)
ARRIVAL_STEP(ShowTilePassEndProcess, .play = ShowEnd, .isDue = IsSeasonOver, .settle = FollowClock, .afterStart = 38,
             .rank = 2, .group = "TilePass", .turn = 24)
// Also before the first level of a start: a ticket may be bought there, or another phone's progress taken over.
REGISTER(ProcedureResourcesPreload::Steps, 146, TilePass, {FollowClock})

} // namespace
