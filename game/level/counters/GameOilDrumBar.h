#pragma once

#include "game/level/counters/LevelCounterBar.h"

// Oil drums for the season's pass.
class GameOilDrumBar : public LevelCounterBar {
protected:
    const char* CountNode() const override { return "OilDrumCollectNum"; }

    FIELDS(GameOilDrumBar, LevelCounterBar)
};
