/*
 * Puts the cup's button on the map and keeps it in step with the model. OnUpdate compares the
 * status and match id with those Refresh last stored and redraws only on a difference, so the
 * entrance finds out about changes by itself. Arrival steps open the start panel or the main panel
 * when the player comes to the map, and a registered hook closes an eliminated session after a
 * long absence.
 */
#include "engine/scene/LayoutLook.h"
#include "game/events/competitions/cup/WorldCupLevelUpPanel.h"
#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/meta/map/entrances/EventEntrance.h"
#include "game/ui/GameUIComponent.h"

// The way to the cup. Its clock runs on the map as well, so that a round that ends there is told at once.
class WorldCupEntrance : public EventEntrance {
public:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    WorldCupStatus shownStatus = WorldCupStatus::Idle;
    int shownMatchId = -1;

    FIELDS(WorldCupEntrance, EventEntrance)
};

using enum WorldCupStatus;

FORM(WorldCupEntrance)
MAP_ENTRANCE(
    WorldCupEntrance, 25, .side = MapEntrance::Left, .isOpen = [] { return WorldCupModel::Now().ShouldShowEntrance(); })

namespace {

// Invites once a day.
ARRIVAL_STEP(
    ShowWorldCupStartPanel,
    .play =
        [] {
            WorldCupModel& cup = WorldCupModel::Now();
            // Written before the panel opens, so a second arrival on the same day finds nothing
            // due, whatever the player did with the invitation.
            cup.Set(cup.Data.LastAutoOpenStartPanelDate, DateTime::Today());
            GameManager::Process().ShowUIForm(ProcessType::ShowWorldCupStartPanel, "WorldCupStartPanel");
        },
    .isDue =
        [](ProcedureSkipType) {
            const WorldCupModel& cup = WorldCupModel::Now();
            return cup.Data.Status == Idle && cup.CanStartTournament() &&
                   cup.Data.LastAutoOpenStartPanelDate != DateTime::Today();
        },
    .afterStart = 36, .canWait = true, .rank = 4, .group = "WorldCup", .introducedAt = WorldCupModel::OpenLevel)

ARRIVAL_STEP(
    ShowWorldCupChampionEndPanel, .form = "WorldCupMainPanel",
    .isDue = [](ProcedureSkipType) { return WorldCupModel::Now().Data.Status == PendingClaim; },
    .isOwed = [] { return WorldCupModel::Now().Data.Status == PendingClaim; }, .afterStart = 41, .rank = 0,
    .group = "WorldCup")

REGISTER(LegacyRegistrar::LongAbsence, 90, WorldCup, [] { WorldCupModel::Now().FinalizeEliminatedTournamentSession(); })

} // namespace

void WorldCupEntrance::Refresh()
{
    const WorldCupModel& cup = WorldCupModel::Now();
    // What is drawn is remembered here; without it OnUpdate would go on seeing a difference and
    // refresh again and again.
    shownStatus = cup.Data.Status;
    shownMatchId = cup.Data.CurrentMatchId;
    ApplyLook(*this, shownStatus == PendingClaim ? "claim"
                     : shownStatus == Eliminated ? "over"
                     : shownStatus == Idle       ? "play"
                                                 : "normal");
    timer->SetHideZeroHour(true);
    // A running match goes before the cooldown, and that before the active period. In other cases
    // no countdown is started here.
    if (cup.IsInMatch())
        CountDownTo(cup.MatchEnd());
    else if (cup.IsInPostWinCooldown())
        CountDownTo(cup.Data.PostTournamentCooldownEndLocal);
    else if (shownStatus == Idle)
        CountDownTo(ActivityScheduleHelper::GetWorldCupNowActivePeriodEndTime(DateTime::Now()), BringAll);
}

void WorldCupEntrance::OnUpdate(float, float)
{
    const WorldCupModel& cup = WorldCupModel::Now();
    // Stands before the early return below, since a promotion can wait for a free map while status
    // and match stay the same.
    if (cup.PendingPromotionPopup() && IsMapFree())
        WorldCupLevelUpPanel::TryPresentPending();
    if (cup.Data.Status == shownStatus && cup.Data.CurrentMatchId == shownMatchId)
        return;
    Refresh();
    if (const auto* map = GetAbove<MapTopPanelManager>())
        map->LevelBtn().RefreshLevelDisplay(); // coin levels rest during a match
    // The change may have closed the cup to the player, and then the set of entrances has to be
    // made anew.
    if (!cup.ShouldShowEntrance())
        MapEntrance::BringAll();
}

void WorldCupEntrance::OnButtonClick()
{
    const WorldCupStatus status = WorldCupModel::Now().Data.Status;
    // Idle and Champion lead to a new cup, the other statuses to the one at hand.
    GameManager::UI().ShowUIForm(status == Idle || status == Champion ? "WorldCupStartPanel" : "WorldCupMainPanel");
}

void WorldCupEntrance::FlyReward()
{
    WorldCupModel& cup = WorldCupModel::Now();
    FlyIn("WorldCupIcon", cup, cup.Data.PendingEntranceFlyScore, 22);
}
