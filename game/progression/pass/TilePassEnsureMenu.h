#pragma once

#include "game/ui/PopupMenuForm.h"

// Asks once more before the golden prizes stay behind. Unless the player insists, the offer comes back.
class TilePassEnsureMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Quit();

    Ref<DelayButton> quitButton;
    Ref<DelayButton> continueButton;

    FIELDS(TilePassEnsureMenu, PopupMenuForm, quitButton, continueButton)
};
