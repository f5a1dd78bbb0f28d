#include "game/data/PlayerDataComponent.h"
#include "game/framework/GameManager.h"
#include "game/tools/cheats/Cheats.h"

namespace {

void BeginFrogsAnew()
{
    GameManager::PlayerData().SetCurFrogJumpLevel(0);
    GameManager::PlayerData().SetNextFrogAdReadyTime(DateTime::Min);
}

} // namespace

CHEATS(Activity, {{90, "Frogs", "重置青蛙", BeginFrogsAnew}})
