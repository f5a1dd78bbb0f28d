#include "game/framework/AnviloUtility.h"
#include "game/rewards/panels/ChestRewardPanel.h"

// The great prize of a merge board springs open where it stands.
class MergeChestRewardPanel : public ChestRewardPanel {
public:
    Routine OnShow() override;

private:
    FIELDS(MergeChestRewardPanel, ChestRewardPanel)
};
COMPONENT(MergeChestRewardPanel)

Routine MergeChestRewardPanel::OnShow()
{
    constexpr float LidIsUp = 0.4f, Revealed = 0.62f;
    OpenBackground();
    ShowChest(clip);
    co_await Seconds(LidIsUp);
    AnviloUtility::PlayerVibrator(EVibatorType::Success);
    OpenWithBurst();
    co_await Seconds(Revealed - LidIsUp);
    co_await Reveal();
}
