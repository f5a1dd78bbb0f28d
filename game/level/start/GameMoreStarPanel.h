#pragma once

#include "game/ui/PopupMenuForm.h"

class LocalizedText;

// Announces a hard level: it pays more stars. A tap anywhere leads on, but not one that was meant for what lay there
// before.
class GameMoreStarPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override { waitTime += elapseSeconds; }

private:
    void OnBgButtonClick();

    float waitTime = 0;
    Ref<LocalizedText> TitleText;
    Ref<SceneObject> HardBar;
    Ref<SceneObject> SuperHardBar;
    Ref<DelayButton> BgButton;

    FIELDS(GameMoreStarPanel, PopupMenuForm, TitleText, HardBar, SuperHardBar, BgButton)
};
