#pragma once

#include "game/ui/PopupMenuForm.h"

// Asks before a hard level is given up: its stars count double or triple. Whoever opens it says what giving up means.
class GameMoreStarQuitConfirmMenu : public PopupMenuForm {
public:
    struct Opening {
        Action quit;
    };
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> continueBtn;
    Ref<DelayButton> quitBtn;

    FIELDS(GameMoreStarQuitConfirmMenu, PopupMenuForm, continueBtn, quitBtn)
};
