#pragma once

#include "game/ui/PopupMenuForm.h"

// Asks once more before the golden prizes stay behind. Whoever closes it leaves the offer, too.
class TilePassEnsureMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    Ref<DelayButton> quitButton;
    Ref<DelayButton> continueButton;

    FIELDS(TilePassEnsureMenu, PopupMenuForm, quitButton, continueButton)
};
