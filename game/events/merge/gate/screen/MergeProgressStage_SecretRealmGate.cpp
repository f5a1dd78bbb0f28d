/*
 * One plant on the shelf: Show sets a look at once, while Grow fills the slider, shrinks the cover
 * and ends in the same "grown" look.
 */
#include "game/events/merge/gate/screen/MergeProgressStage_SecretRealmGate.h"

#include "engine/scene/LayoutLook.h"

COMPONENT(MergeProgressStage_SecretRealmGate)

void MergeProgressStage_SecretRealmGate::Show(const std::string& look)
{
    // Growth may have been cut off halfway, and it leaves the cover at scale 0; so tweens are
    // stopped and both scales restored before any look is applied.
    for (Placed* part : std::initializer_list<Placed*>{m_ProgressSlider.Get(), m_StageImg.Get(), m_CoverImg.Get()})
        part->KillTweens();
    m_StageImg->SetScale(1);
    m_CoverImg->SetScale(1);
    m_ProgressSlider->SetValue(look == "grown" ? 1 : 0);
    ApplyLook(ThisObject(), "MergeGardenStep", look);
}

Routine MergeProgressStage_SecretRealmGate::Grow()
{
    constexpr float FillTime = 0.5f, VanishTime = 0.09f, Large = 1.15f, PopTime = 0.21f;
    co_await m_ProgressSlider->ValueTo(1, FillTime);
    co_await m_CoverImg->ScaleTo(0, VanishTime).Ease(Ease::InQuad);
    Show("grown");
    m_StageImg->Pop(Large, PopTime);
}

void MergeProgressStage_SecretRealmGate::ShowUnlockAnim()
{
    Show("waiting");
    m_Lock->SetActive(true);
    m_Lock->SetClip("active", false, {.onComplete = [this] { m_Lock->SetActive(false); }});
}
