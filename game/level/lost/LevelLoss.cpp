/*
 * Tells each registered witness of a loss, each under Guarded with its own name; the first-win
 * record is registered here with order 10.
 */
#include "game/level/lost/LevelLoss.h"

#include "engine/core/Log.h"
#include "game/framework/saves/LevelFirstWinUtil.h"

REGISTER(LevelLoss::Witnesses, 10, LevelFirstWinUtil, [] { LevelFirstWinUtil::RecordFail(0); })

void LevelLoss::Record()
{
    for (const auto& witness : Witnesses)
        Guarded("LevelLoss " + witness.name, witness.what);
}
