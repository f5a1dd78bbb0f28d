/*
 * Plays the opening of the big egg, then lets the reward area show what was in it. ComeFrom has to
 * set the starting point before OnShow, since Leap begins there. The waits follow one another:
 * leap, rest, blow, opening.
 */
#include "game/events/merge/easter/MergeEasterRewardPanel.h"

#include "game/framework/sound/SoundExtension.h"

COMPONENT(MergeEasterRewardPanel)

Routine MergeEasterRewardPanel::OnShow()
{
    constexpr float Rest = 0.15f, UntilHit = 0.48f, UntilOpen = 0.3f;
    OpenBackground(1);
    eggBrokenRigform->SetActive(false);
    hammer->SetActive(false);
    co_await Leap();
    co_await Seconds(Rest);
    hammer->SetActive(true);
    hammer->SetClip("idle");
    co_await Seconds(UntilHit);

    // The whole egg gives way to the broken one 0.15 + 0.48 s after landing, when the hammer hits.
    eggImage->SetActive(false);
    eggBrokenRigform->SetActive(true);
    eggBrokenRigform->SetClip("active");
    SoundExtension::PlayAudio(SoundType::SFX_magic_pop_open_02);
    Start(Pop(titleText));
    co_await Seconds(UntilOpen);
    co_await Area().OnShow();
    ShowTip();
}

Routine MergeEasterRewardPanel::Leap()
{
    constexpr float Height = 380, Time = 0.55f, SizeOnCounter = 0.4f, Full = 1.3f;
    // OnHide may have left a shrinking tween on it, which would fight with the growing one.
    egg->KillTweens();
    egg->SetActive(true);
    eggImage->SetActive(true);
    egg->SetWorldPosition(start);
    egg->SetScale(SizeOnCounter);
    egg->ScaleTo(Full, Time).Ease(Ease::InOutSine);
    co_await egg->JumpTo(chestTweenEndTrans->Position(), Height, 1, Time).Ease(Ease::InOutSine);
    egg->Land();
}

Routine MergeEasterRewardPanel::OnHide()
{
    constexpr float Time = 0.2f;
    // Not awaited: the egg shrinks while the base panel hides, and is switched off after that.
    egg->ScaleTo(0, Time);
    co_await RewardPanel::OnHide();
    egg->SetActive(false);
}
