#include "game/events/merge/popups/MergeChestRewardPanel.h"

#include "game/framework/AnviloUtility.h"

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
