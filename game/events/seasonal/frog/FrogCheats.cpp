#include "game/events/seasonal/frog/FrogJumpModel.h"
#include "game/tools/cheats/Cheats.h"

CHEATS(Activity, {{90, "Frogs", "重置青蛙", [] {
                       FrogJumpModel& frog = FrogJumpModel::Instance();
                       frog.Data = {};
                       frog.SaveToLocal();
                   }}})
