/*
 * Ties the shared counter bar to the gold tiles' data node and lets its numbers be hidden.
 */
#pragma once

#include "game/level/counters/LevelCounterBar.h"

// Gold tiles, of how many.
class GameGoldBar : public LevelCounterBar {
public:
    void SetCountTextsVisible(bool visible);

protected:
    const char* CountNode() const override { return "GoldTileCurrentCount"; }

    FIELDS(GameGoldBar, LevelCounterBar)
};
