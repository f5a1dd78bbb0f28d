#include "game/level/lost/LevelLoss.h"

#include "engine/core/Log.h"
#include "game/framework/saves/LevelFirstWinUtil.h"

REGISTER(LevelLoss::Witnesses, 10, LevelFirstWinUtil, {[] { LevelFirstWinUtil::RecordFail(0); }})

void LevelLoss::Record(bool endsLavaDungeon)
{
    for (const auto& witness : Witnesses)
        if (!endsLavaDungeon || witness.what.isToldInLavaDungeon)
            Guarded("LevelLoss " + witness.name, witness.what.hear);
}
