#pragma once

#include "game/ui/PopupMenuForm.h"

// A new season of the pass begins, and leads into it.
class TilePassStartMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void OnStartButtonClick();

    Ref<DelayButton> startButton;

    FIELDS(TilePassStartMenu, PopupMenuForm, startButton)
};
