#include "game/rewards/panels/ChestRewardPanel.h"

// What was bought comes out of a present with a burst.
class NewPlayerPackageRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

private:
    FIELDS(NewPlayerPackageRewardPanel, ChestRewardPanel)
};
COMPONENT(NewPlayerPackageRewardPanel)

Routine NewPlayerPackageRewardPanel::OnShow()
{
    constexpr float LidIsUp = 0.3666f, Revealed = 0.4333f;
    OpenBackground();
    ShowChest("yellow");
    Cheer(0.825f);
    co_await Seconds(LidIsUp);
    OpenWithBurst();
    co_await Seconds(Revealed - LidIsUp);
    co_await Reveal();
}
