#pragma once

#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// The farm as those see it who are not far enough yet: from outside, and for how long it is there.
class FarmSudokuUnlockPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    Ref<DelayButton> TipButton;
    Ref<ClockBar> ClockBar;

    FIELDS(FarmSudokuUnlockPanel, PopupMenuForm, TipButton, ClockBar)
};
