#pragma once

#include "game/ui/PopupMenuForm.h"

// All gifts of the little town, from the first one at the bottom to the great one at the top.
class ChristmasSmallTownRewardMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    FIELDS(ChristmasSmallTownRewardMenu, PopupMenuForm)
};
