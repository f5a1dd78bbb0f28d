/*
 * Adds the balloon race to the panels of a lost level. The registered condition lets it appear
 * while a running stage has a score above zero and no calendar challenge is played; ShowFailPanel
 * then reads that score and the target from the model.
 */
#include "engine/text/Text.h"
#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/flow/ProcedureUtil.h"
#include "game/level/lost/BaseGameFailPanel.h"

// A lost level brings the balloon down again.
class BalloonRiseFailPanel : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::BalloonRiseLosePanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override
    {
        return FailPanelSimplifyPriorityType::BalloonRise;
    }
    void ShowFailPanel() override;

private:
    Ref<Text> score;
    Ref<Text> target;

    FIELDS(BalloonRiseFailPanel, BaseGameFailPanel, score, target)
};
FAIL_PANEL(BalloonRiseFailPanel,
           [] { return BalloonRiseModel::Now().IsScoreAtStake() && !ProcedureUtil::IsPlayingCalendarChallenge(); })

void BalloonRiseFailPanel::ShowFailPanel()
{
    // A score of 2 in a stage of 5 reads "2 / 5".
    const auto& race = BalloonRiseModel::Now().Data;
    score->SetNumber(race.score);
    target->SetFormat(" / {0}", race.stageTarget);
}
