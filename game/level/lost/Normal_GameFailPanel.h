/*
 * A card that does not warn, so the form's title stays as it was when it is shown.
 */
#pragma once

#include "game/level/lost/BaseGameFailPanel.h"

// How far the player has come in this level.
class Normal_GameFailPanel : public BaseGameFailPanel {
public:
    bool IsWarning() const override { return false; }
    GameFailPanelPriorityType PriorityType() const override { return GameFailPanelPriorityType::NormalGameFailPanel; }
    // The short queue does not search for this value, so the card is left out there.
    FailPanelSimplifyPriorityType SimplifyPriority() const override { return FailPanelSimplifyPriorityType::Normal; }

private:
    FIELDS(Normal_GameFailPanel, BaseGameFailPanel)
};
