#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"

// The invitation to the farm, with which the player's weekend begins.
class FarmSudokuStartPanel : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Begin();

    Ref<DelayButton> tipButton;
    Ref<DelayButton> okButton;
    Ref<ClockBar> timer;

    FIELDS(FarmSudokuStartPanel, PopupMenuForm, tipButton, okButton, timer)
};
