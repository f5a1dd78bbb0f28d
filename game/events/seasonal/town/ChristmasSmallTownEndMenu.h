#pragma once

#include "game/events/common/EventEndPanel.h"

// The town says good night. Gifts that nobody has fetched follow.
class ChristmasSmallTownEndMenu : public EventEndPanel {
private:
    std::vector<ItemData> Settle() override;

    FIELDS(ChristmasSmallTownEndMenu, EventEndPanel)
};
