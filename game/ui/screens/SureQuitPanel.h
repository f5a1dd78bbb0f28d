#pragma once

#include "game/ui/PopupMenuForm.h"

// Asks before the settings close the game.
class SureQuitPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> Quit_Btn;

    FIELDS(SureQuitPanel, PopupMenuForm, Quit_Btn)
};
