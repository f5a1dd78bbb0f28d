/*
 * Lets a chest grow from nothing to its own size, then opens it and reveals the rewards.
 */
#include "game/progression/cards/prizes/CardChestRewardPanel.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(CardChestRewardPanel)

void CardChestRewardPanel::SetChest(int number)
{
    chest->SetSkins({"box" + std::to_string(number)});
}

Routine CardChestRewardPanel::OnShow()
{
    constexpr float UntilItStands = 0.3f;
    SoundExtension::PlayAudio(showSound);
    OpenBackground(0.2f);
    Start(Pop(titleText));
    const float size = chest->Scale().x;
    ShowChest(clip);
    chest->ShowFrame(clip, 0);
    chest->SetScale(0);
    // A tween killed halfway would leave the chest too small, and the next OnShow would take that
    // for its size. The copied reference is checked because the chest may be gone by then.
    co_await chest->ScaleTo(size, UntilItStands).Ease(Ease::OutBack).OnKill([chest = chest, size] {
        if (chest)
            chest->SetScale(size);
    });
    AnviloUtility::PlayerVibrator(EVibatorType::Success);
    SoundExtension::PlayAudio(openSound);
    chest->SetClip(clip);
    if (!idle.empty())
        chest->SetClip(idle, true, {.isQueued = true});
    co_await Reveal();
}
