/*
 * Writes the shifted level into the player's data and fires GameToGame to move on to it, one shift
 * at a time.
 */
#include "game/tools/cheats/CheatLevelShift.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureGame.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"

LEVEL_PART(76, CheatLevelShift)

void CheatLevelShift::TryCheatShiftLevel(int delta)
{
    PlinketPanel* panel = PlinketPanel::Current();
    const int level = GameManager::PlayerData().NowLevel() + delta;
    // A step back from level 1 would give 0 and is refused. The pending flag refuses further
    // presses until OnInit or OnRelease clears it.
    if (cheatLevelShiftPending || !panel || !panel->IsActiveInTree() || panel->Data().IsCalendarChallenge ||
        level < 1 || !dynamic_cast<ProcedureGame*>(GameManager::Procedure().CurrentProcedure()))
        return;
    // Both flags and the level are set before the event, so that its handlers already find them.
    cheatLevelShiftPending = true;
    panel->suppressQuitOnCheatRelease = true;
    GameManager::PlayerData().SetNowLevel(level);
    GameManager::Event().Fire(panel, CommonEventArgs::Create(CommonEventType::GameToGame));
}
