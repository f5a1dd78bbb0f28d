/*
 * Shows for a few seconds how deep the hole has become. Show picks the words and starts Celebrate,
 * which brings in the two texts one after the other and then fades out; EachFrame lets a tap end
 * it early.
 */
#include "game/events/merge/beach/MergeDigCelebrateMenu_BeachAdventure.h"

#include "engine/ui/Pointer.h"
#include "game/framework/Dice.h"
#include "game/framework/sound/SoundExtension.h"

COMPONENT(MergeDigCelebrateMenu_BeachAdventure)

void MergeDigCelebrateMenu_BeachAdventure::Show(int depth)
{
    constexpr int Each = 1000, WithTheirOwn = 4, LastWords = 14;
    // 3200 metres give text 3; from 5000 on the words are drawn from those after the fourth, up to
    // LastWords.
    const int words = depth / Each <= WithTheirOwn ? depth / Each : Dice().Range(WithTheirOwn + 1, LastWords + 1);
    m_CelebrationText->SetTerm("BeachMerge.Congratulation" + std::to_string(words));
    m_ReachedText->SetParameterValue("0", std::to_string(depth), false);
    SetActive(true);
    Start(Celebrate());
}

Routine MergeDigCelebrateMenu_BeachAdventure::Celebrate()
{
    canSkipAnim = false;
    m_CelebrateEffect->SetActive(false);
    m_CelebrationText->SetScale(0);
    m_ReachedText->SetScale(0);
    // A tap may have closed the last show in the middle of its fade, so that is stopped and the
    // group made visible again.
    m_CanvasGroup->KillTweens();
    m_CanvasGroup->SetAlpha(1);
    SoundExtension::PlayAudio("SFX_DigTreasure_Progress_Celebration");
    co_await m_CelebrationText->ScaleTo(1, 0.4f).Ease(Ease::OutBack);
    m_CelebrateEffect->SetActive(true);
    m_CelebrateEffect->SetClip("active");
    co_await m_ReachedText->ScaleTo(1, 0.4f).Ease(Ease::OutBack);
    canSkipAnim = true;
    co_await Seconds(1.3f);
    co_await m_CanvasGroup->FadeTo(0, 0.2f);
    SetActive(false);
}

void MergeDigCelebrateMenu_BeachAdventure::EachFrame()
{
    if (canSkipAnim && Pointer::Get().WentDown())
        SetActive(false);
}
