#include "game/events/competitions/balloon/BalloonRiseFailPanel.h"

#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/flow/ProcedureUtil.h"

FAIL_PANEL(BalloonRiseFailPanel,
           [] { return BalloonRiseModel::Now().IsScoreAtStake() && !ProcedureUtil::IsPlayingCalendarChallenge(); })

void BalloonRiseFailPanel::ShowFailPanel()
{
    const auto& race = BalloonRiseModel::Now().Data;
    score->SetNumber(race.score);
    target->SetFormat(" / {0}", race.stageTarget);
}
