/*
 * Adds cheats that move a lava run on without a level being played.
 */
#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/framework/Cheats.h"

namespace {

void Win(int stones)
{
    // The run is started before the win is reported, so that there is one to move on in.
    LavaDungeonModel::Now().StartRun();
    LavaDungeonModel::Now().OnGameWin(stones);
}

void Fall()
{
    LavaDungeonModel::Now().StartRun();
    LavaDungeonModel::Now().OnGameFail();
}

} // namespace

CHEATS(Resource, {{.order = 90,
                   .name = "LavaWin",
                   .label = "Lava: {0} stones on",
                   .pressWith = Win,
                   .number = {.usual = [] { return 1; }}},
                  {91, "LavaFall", "Lava: fall", Fall},
                  {92, "LavaSeen", "Lava: step was seen", [] {
                       // The guide is switched off too, or the menu would open with it.
                       LavaDungeonModel::Now().Data.isShowGuide = false;
                       LavaDungeonModel::Now().ClearOldData();
                   }}})
