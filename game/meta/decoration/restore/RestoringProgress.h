#pragma once

#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/framework/FormWidget.h"
#include "game/ui/widgets/DelayButton.h"

// The bar that tells how much of an area is restored. Each new thing sends a light there, and the chest at its end
// feels it.
class RestoringProgress : public Component, public FormWidget {
public:
    void ShowProgressBar(int finishedCount);
    void PlayShinningFlyAnim(Vec3 startPostion, Action onFlyFinished);
    void Rest() override;

private:
    Ref<Slider> progressSlider;
    Ref<SceneObject> Handle; // where the progress ends
    Ref<Text> progressText;
    Ref<DelayButton> chestButton;
    Ref<SceneObject> shinningFlyObject;

    FIELDS(RestoringProgress, Component, progressSlider, Handle, progressText, chestButton, shinningFlyObject)
};
