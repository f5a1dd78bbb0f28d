#include "game/rewards/panels/RewardPanel.h"

// A few coins from the piggy bank, for watching an advertisement. The sign stands there at once.
class BankRewardPanel : public RewardPanel {
public:
    Routine OnShow() override;

private:
    FIELDS(BankRewardPanel, RewardPanel)
};
COMPONENT(BankRewardPanel)

Routine BankRewardPanel::OnShow()
{
    OpenBackground();
    titleText->SetActive(true);
    co_await Seconds(0.4f);
    co_await Area().OnShow();
    ShowTip();
}
