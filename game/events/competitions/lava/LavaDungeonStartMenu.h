#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// Invites to a run over the lava. While the stones cool down the clock takes the button's place, and gives it back when
// they have.
class LavaDungeonStartMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    void Refresh();
    void Play();

    Ref<DelayButton> playButton;
    Ref<LocalizedText> buttonText;
    Ref<SceneObject> startText;
    Ref<SceneObject> failText;
    Ref<SceneObject> successText;
    Ref<ClockBar> clockBar;
    Vec2 clockPlace; // its own one

    FIELDS(LavaDungeonStartMenu, PopupMenuForm, playButton, buttonText, startText, failText, successText, clockBar)
};
