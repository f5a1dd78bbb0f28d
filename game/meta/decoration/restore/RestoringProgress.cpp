/*
 * Moves the bar and its count, and flies a light from a given place to the bar's handle, where the
 * text, the chest, a sound and a vibration answer it before the caller is told.
 */
#include "game/meta/decoration/restore/RestoringProgress.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/meta/decoration/DecorationModel.h"

COMPONENT(RestoringProgress)

void RestoringProgress::ShowProgressBar(int finishedCount)
{
    DecorationModel& model = DecorationModel::Instance();
    const int total = model.GetTargetAreaMaxDecorationCount(model.GetDecorationOperatingAreaID());
    // Divided as floats, 3 of 12 gives 0.25, where whole numbers would give 0. An area with a
    // total of 0 shows an empty bar instead of dividing by it.
    progressSlider->ValueTo(total > 0 ? static_cast<float>(finishedCount) / static_cast<float>(total) : 0, 0.3f);
    progressText->SetFormat("{0}/{1}", finishedCount, total);
}

void RestoringProgress::PlayShinningFlyAnim(Vec3 startPostion, Action onFlyFinished)
{
    constexpr float Afterglow = 0.3f;
    shinningFlyObject->SetWorldPosition(startPostion);
    shinningFlyObject->SetActive(true);
    shinningFlyObject->WorldMoveTo(*Handle, 0.5f)
        .Ease(Ease::InOutSine)
        .OnComplete([this, onFlyFinished = std::move(onFlyFinished)] {
            progressText->Pop();
            chestButton->Land();
            SoundExtension::PlayAudio(SoundType::SFX_GetProp);
            AnviloUtility::PlayerVibrator(EVibatorType::Short);
            AnviloUtility::InvokeSafely(onFlyFinished);
            // The light lingers 0.3 seconds after the caller has been told.
            After(Afterglow, [this] { shinningFlyObject->SetActive(false); });
        });
}

void RestoringProgress::Rest()
{
    shinningFlyObject->SetActive(false);
}
