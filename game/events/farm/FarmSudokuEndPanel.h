#pragma once

#include "game/ui/PopupMenuForm.h"

// Evening on the farm. The player's weekend ends as soon as it is there, however it is left.
class FarmSudokuEndPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> TipButton;

    FIELDS(FarmSudokuEndPanel, PopupMenuForm, TipButton)
};
