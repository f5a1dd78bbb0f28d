#include "game/rewards/panels/RewardPanel.h"

// Prizes for those who come back after some days, with a few words.
class WelcomeBackRewardPanel : public RewardPanel {
public:
    void OnInit() override { tipText2->SetActive(false); }
    Routine OnShow() override;
    Routine OnHide() override;

private:
    Ref<SceneObject> tipText2;

    FIELDS(WelcomeBackRewardPanel, RewardPanel, tipText2)
};
COMPONENT(WelcomeBackRewardPanel)

Routine WelcomeBackRewardPanel::OnShow()
{
    Start(Pop(tipText2));
    co_await RewardPanel::OnShow();
}

Routine WelcomeBackRewardPanel::OnHide()
{
    Start(ShrinkOut(tipText2));
    co_await RewardPanel::OnHide();
}
