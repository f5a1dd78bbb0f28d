#include "game/events/competitions/balloon/BalloonRiseChestRewardPanel.h"

#include "game/events/competitions/balloon/BalloonRiseModel.h"

#include <algorithm>

COMPONENT(BalloonRiseChestRewardPanel)

Routine BalloonRiseChestRewardPanel::OnShow()
{
    OpenBackground();
    ShowChest("open" + std::to_string(std::max(1, BalloonRiseModel::Now().Data.stage))); // 0: shown by itself
    Cheer(0.7f);
    co_await Seconds(1.5f);
    Start(Pop(titleText));
    co_await Reveal();
}
