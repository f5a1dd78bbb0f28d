/*
 * Shows the bonus step that a loss would end, and lets it fall before the panel closes. Both
 * panels share one condition.
 */
#include "game/events/competitions/league/PersonRankLosePanel.h"

#include "engine/core/Format.h"
#include "game/events/competitions/league/PersonRankModel.h"

namespace {

bool HasBonus()
{
    const PersonRankModel& league = PersonRankModel::Now();
    return league.TaskState() == PersonRankState::Playing && league.Data.ContinuousWinTime > 0;
}

} // namespace

FAIL_PANEL(PersonRankLosePanel, HasBonus)
SIMPLE_FAIL_PANEL(SimplePersonRankLosePanel, HasBonus)

void PersonRankLosePanel::ShowFailPanel()
{
    personRankDoublePanelManager->SetCurrentMult(PersonRankModel::Now().Data.ContinuousWinTime);
}

void PersonRankLosePanel::CloseFailPanel(const Action& finishAction)
{
    Start(StepDown(finishAction));
}

// The action is taken by value, as the routine outlives the call that started it.
Routine PersonRankLosePanel::StepDown(Action finishAction)
{
    co_await personRankDoublePanelManager->PlayGoToFirstAnim();
    BaseGameFailPanel::CloseFailPanel(finishAction);
}

void SimplePersonRankLosePanel::ShowFailPanel()
{
    PersonRankLosePanel::ShowFailPanel();
    // The number counts from 0 here, so Bronze takes Medal0, unlike PersonRankLook::Picture.
    Medal->SetSprite(Format("LeaderBoard[Medal{0}]", static_cast<int>(PersonRankModel::Now().Data.RankLevel)));
}
