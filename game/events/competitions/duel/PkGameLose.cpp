/*
 * Shows on a lost level how many gloves it would still bring, provided the duel is open and was
 * running when the level was entered.
 */
#include "engine/text/Text.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/level/lost/BaseGameFailPanel.h"

// The gloves that this level would still bring.
class PkGameLose : public BaseGameFailPanel {
public:
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::PkGameFailPanel; }
    FailPanelSimplifyPriorityType SimplifyPriority() const override { return FailPanelSimplifyPriorityType::Pk; }
    void ShowFailPanel() override;

private:
    Ref<Text> Num_Text;

    FIELDS(PkGameLose, BaseGameFailPanel, Num_Text)
};
FAIL_PANEL(PkGameLose, [] { return PkGameModel::Instance().IsLevelAtStake(); })

void PkGameLose::ShowFailPanel()
{
    // Earlier losses of this level go into the number, so it can change once Lose() has counted
    // another.
    Num_Text->SetFormat("X {0}", PkGameModel::Instance().PkRewardItemNum(GameManager::PlayerData().NowLevel()));
}
