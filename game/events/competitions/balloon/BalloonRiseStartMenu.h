#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// Invites to the next stage of the balloon race, and leads into it.
class BalloonRiseStartMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;

private:
    void Begin();

    Ref<DelayButton> tipButton;
    Ref<DelayButton> startButton;
    Ref<LocalizedText> text;
    Ref<ClockBar> clockBar;

    FIELDS(BalloonRiseStartMenu, PopupMenuForm, tipButton, startButton, text, clockBar)
};
