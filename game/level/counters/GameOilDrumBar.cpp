/*
 * Registers the oil drum bar as a form; LevelCounterBar does the work.
 */
#include "game/level/counters/GameOilDrumBar.h"

FORM(GameOilDrumBar)
