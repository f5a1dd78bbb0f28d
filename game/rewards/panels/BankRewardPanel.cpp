#include "game/rewards/panels/BankRewardPanel.h"

COMPONENT(BankRewardPanel)

Routine BankRewardPanel::OnShow()
{
    OpenBackground();
    titleText->SetScale(1);
    titleText->SetActive(true);
    co_await Seconds(0.4f);
    co_await Area().OnShow();
    ShowTip();
}
