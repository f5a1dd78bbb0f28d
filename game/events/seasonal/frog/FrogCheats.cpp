/*
 * Registers a cheat that starts the frog's day afresh through BeginDay.
 */
#include "game/events/seasonal/frog/FrogJumpModel.h"
#include "game/framework/Cheats.h"

CHEATS(Activity, {{90, "Frogs", "重置青蛙", [] { FrogJumpModel::Instance().BeginDay(); }}})
