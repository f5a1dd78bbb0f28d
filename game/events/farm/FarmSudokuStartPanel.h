#pragma once

#include "game/events/common/EventPopup.h"

// The invitation to the farm, with which the player's weekend begins.
class FarmSudokuStartPanel : public EventPopup {
public:
    void OnInit(const Value& userData) override;

private:
    void Begin();

    Ref<DelayButton> okButton;

    FIELDS(FarmSudokuStartPanel, EventPopup, okButton)
};
