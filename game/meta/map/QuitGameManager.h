/*
 * Declares a popup that adds one button to PopupMenuForm, wired in OnInit.
 */
#pragma once

#include "game/ui/PopupMenuForm.h"

// Asks before the game closes.
class QuitGameManager : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> quitButton;

    FIELDS(QuitGameManager, PopupMenuForm, quitButton)
};
