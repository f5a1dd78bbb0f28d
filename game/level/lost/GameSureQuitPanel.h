#pragma once

#include "game/ui/PopupMenuForm.h"

// Asks before a level is given up, and shows how far it is done.
class GameSureQuitPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> ContinueBtn;
    Ref<DelayButton> QuitBtn;

    FIELDS(GameSureQuitPanel, PopupMenuForm, ContinueBtn, QuitBtn)
};
