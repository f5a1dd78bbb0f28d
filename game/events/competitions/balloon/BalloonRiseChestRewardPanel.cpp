#include "game/events/competitions/balloon/BalloonRiseModel.h"
#include "game/rewards/panels/ChestRewardPanel.h"

#include <algorithm>

// The chest of a won race opens among the clouds. Each stage has another.
class BalloonRiseChestRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

private:
    FIELDS(BalloonRiseChestRewardPanel, ChestRewardPanel)
};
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
