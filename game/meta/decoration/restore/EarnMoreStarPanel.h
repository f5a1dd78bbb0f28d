#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// Sends the player to the next level for stars. Opened with how many are missing for a thing; without any, it says
// where stars come from.
class EarnMoreStarPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;
    void OnRelease() override;

private:
    void Continue();

    Ref<DelayButton> Continue_Btn;
    Ref<LocalizedText> earnMoreStarInfoText;
    Ref<LocalizedText> useText; // what stars are good for
    Ref<SceneObject> earnMoreStarVerGOs;
    Ref<SceneObject> notEnoughStarVerGOs;
    Ref<Image> placeImage;    // waits for the stars
    Ref<Image> restoredImage; // what stars have done
    Ref<SceneObject> guideFingerObject;
    int lackNumCache = 0;

    FIELDS(EarnMoreStarPanel, PopupMenuForm, Continue_Btn, earnMoreStarInfoText, useText, earnMoreStarVerGOs,
           notEnoughStarVerGOs, placeImage, restoredImage)
};
