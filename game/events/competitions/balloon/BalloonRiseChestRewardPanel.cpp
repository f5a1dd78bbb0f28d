#include "game/events/competitions/balloon/BalloonRiseChestRewardPanel.h"

#include "game/events/competitions/balloon/BalloonRiseModel.h"

COMPONENT(BalloonRiseChestRewardPanel)

Routine BalloonRiseChestRewardPanel::OnShow()
{
    OpenBackground();
    ShowChest("open" + std::to_string(BalloonRiseModel::Instance().Data.stage));
    Cheer(0.7f);
    co_await Seconds(1.5f);
    Start(Pop(titleText));
    co_await Reveal();
}
