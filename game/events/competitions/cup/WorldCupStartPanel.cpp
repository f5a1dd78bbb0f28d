#include "game/events/competitions/cup/WorldCupStartPanel.h"

#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/ui/GameUIComponent.h"

FORM(WorldCupStartPanel)

void WorldCupStartPanel::OnInit(const Value&)
{
    TipBtn->OnInit([] { GameManager::UI().ShowUIForm("WorldCupRulePanel"); });
    PlayBtn->OnInit([this] { Play(); });
    ClockBar->ShowTimeUntil(ActivityScheduleHelper::GetWorldCupNowActivePeriodEndTime(DateTime::Now()));
    Refresh();
}

void WorldCupStartPanel::Refresh()
{
    const WorldCupModel& cup = WorldCupModel::Now();
    const bool rests = cup.IsInPostWinCooldown();
    PlayBtn->SetActive(!rests);
    GrayBtn->SetActive(rests);
    CDCountdownTimer->SetActive(rests);
    ContentText->SetTerm(rests ? "WorldCup.Next match starts in:" : "SaveDog.EventStarted");
    if (!rests)
        return;
    CDCountdownTimer->SetHideZeroHour(true);
    CDCountdownTimer->StartCountdown(cup.Data.PostTournamentCooldownEndLocal);
    CDCountdownTimer->AddCountdownOver(WhileAlive(this, [this](CountdownTimer&) { Refresh(); }));
}

// Who plays for the first time reads how it goes.
void WorldCupStartPanel::Play()
{
    WorldCupModel& cup = WorldCupModel::Now();
    if (!cup.CanStartTournament())
        return OnClose(); // the event ended meanwhile
    const Action gather = WhileAlive(this, [this] { GoOnTo("WorldCupMatchingPanel"); });
    if (cup.Set(cup.Data.HasShownRulePanel, true))
        GameManager::UI().ShowUIForm(
            "WorldCupRulePanel", [gather](UIForm& rules) { rules.onHideCompleteAction += gather; }, gather);
    else
        gather();
}
