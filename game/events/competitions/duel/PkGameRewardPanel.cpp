/*
 * Adds a line of text to the reward panel of a won level, chosen by the number of gloves the level
 * brought. It fades in when the panel is set up and fades out while the panel hides.
 */
#include "game/events/competitions/duel/PkGameModel.h"
#include "game/events/competitions/duel/PkStage.h"
#include "game/framework/language/LocalizedText.h"
#include "game/rewards/panels/RewardPanel.h"

// The gloves of a won level, and what brings the most of them.
class PkGameRewardPanel : public RewardPanel {
public:
    void OnInit() override;
    Routine OnHide() override;

private:
    Ref<LocalizedText> contentText2;

    FIELDS(PkGameRewardPanel, RewardPanel, contentText2)
};
COMPONENT(PkGameRewardPanel)

void PkGameRewardPanel::OnInit()
{
    // The first try is not noted anywhere here; it is read from the gloves, which then equal
    // PkStage::Gloves(0).
    const bool isFirstTry = PkGameModel::Instance().PkItemFlyNum == PkStage::Gloves(0);
    contentText2->SetTerm(isFirstTry ? "Pk.You beat the level on you1" : "Pk.Win at first try, earn the most flags!");
    contentText2->SetActive(true);
    contentText2->FadeTo(1, 0.2f);
}

Routine PkGameRewardPanel::OnHide()
{
    contentText2->FadeTo(0, 0.2f);
    // The fade above is not awaited, so text and panel go together.
    co_await RewardPanel::OnHide();
}
