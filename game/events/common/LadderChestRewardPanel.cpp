/*
 * Has a closed chest leap from a given place to its own, then opens it. ComeFrom has to set the
 * start before OnShow reads it. The lid's puppet is optional and follows the chest in each step.
 */
#include "game/events/common/LadderChestRewardPanel.h"

#include "game/rewards/RewardManager.h"

COMPONENT(LadderChestRewardPanel)

void LadderChestRewardPanel::ComeFrom(Vec3 worldPosition)
{
    if (auto* panel = RewardManager::Instance().GetRewardPanel<LadderChestRewardPanel>())
        panel->start = worldPosition;
}

Routine LadderChestRewardPanel::OnShow()
{
    constexpr float Height = 160, Time = 0.65f, SizeAtBar = 0.3f;
    OpenBackground(0.6f);
    ShowChest(chestAnimName);
    // Frozen on the first frame of its clip, the chest stays as it is until it has landed.
    chest->SetFrozen(true);
    if (chestTop) {
        chestTop->SetActive(true);
        chestTop->SetFrozen(true);
        chestTop->SetClip(chestTopAnimName);
    }
    // The layout's place and scale are the goal of the leap, so they are read before the chest is
    // moved to the start; a scale of 1 begins at 0.3.
    const Vec2 place = chestObj->Position();
    const float scale = chestObj->Scale().x;
    chestObj->SetWorldPosition(start);
    chestObj->SetScale(scale * SizeAtBar);
    chestObj->ScaleTo(scale, Time).Ease(Ease::InOutSine);
    co_await chestObj->JumpTo(place, Height, 1, Time).Ease(Ease::InOutQuad);

    chest->SetFrozen(false);
    if (chestTop)
        chestTop->SetFrozen(false);
    // Burst, cheer and title run alongside; only Reveal is waited for.
    After(0.2f, [this] { OpenWithBurst(); });
    Cheer(0.7f);
    Start(Pop(titleText));
    co_await Reveal();
}

Routine LadderChestRewardPanel::OnHide()
{
    if (chestTop)
        chestTop->SetActive(false);
    co_await ChestRewardPanel::OnHide();
}
