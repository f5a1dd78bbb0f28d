/*
 * Runs a panel around a chest: background, opening clip, a short wait, then the prizes and the
 * tip. ShowChest can be called again for another clip.
 */
#include "game/rewards/panels/ChestRewardPanel.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(ChestRewardPanel)

Routine ChestRewardPanel::OnShow()
{
    OpenBackground();
    ShowChest(clip);
    co_await Seconds(0.4f);
    co_await Reveal();
}

void ChestRewardPanel::ShowChest(std::string_view clip, bool loops, ClipOptions options)
{
    if (chestOpenEffect)
        chestOpenEffect->SetActive(false);
    // OnHide may have left a fade running, and the chest transparent and switched off.
    chest->KillTweens();
    chest->SetAlpha(1);
    chest->SetActive(true);
    // Otherwise the pose of the former clip could show through in the new one.
    chest->ClearTracks();
    chest->ShowSetupPose();
    chest->SetClip(clip, loops, std::move(options));
}

void ChestRewardPanel::OpenWithBurst()
{
    SoundExtension::PlayAudio(SoundType::SFX_magic_pop_open_02);
    if (chestOpenEffect)
        chestOpenEffect->SetActive(true);
}

void ChestRewardPanel::Cheer(float delay)
{
    After(delay, [] { SoundExtension::PlayAudio(SoundType::SFX_shopBuySuccess); });
}

Routine ChestRewardPanel::Reveal()
{
    co_await Area().OnShow();
    if (!AutoGetReward())
        Start(Pop(tipText));
}

Routine ChestRewardPanel::OnHide()
{
    // Not awaited: the chest fades while the panel closes, and is switched off only after that.
    chest->FadeTo(0, 0.2f);
    co_await RewardPanel::OnHide();
    chest->SetActive(false);
}
