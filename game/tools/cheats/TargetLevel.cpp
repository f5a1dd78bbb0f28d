/*
 * Makes a chosen level the next to play, and starts the next level from whatever state the game is
 * in. Open changes only the stored number and the screens; Begin reads no number itself, so Open
 * has to come first.
 */
#include "game/tools/cheats/TargetLevel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureGame.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/ProcedureComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/meta/map/MapLevelBtn.h"
#include "game/tools/cheats/CheatLevelShift.h"
#include "game/ui/GameUIComponent.h"

void TargetLevel::Open(int level)
{
    GameManager::PlayerData().SetNowLevel(level);
    // The number has to be stored by now, because the forms and the map buttons are refreshed to
    // show it.
    GameManager::UI().OnInit();
    for (MapLevelBtn* button : GameManager::UI().GetAllBelow<MapLevelBtn>(true)) // else it waits for a win to show it
        button->ForceRefresh();
}

void TargetLevel::Begin()
{
    // Outside the game procedure the usual way from the map is taken. Inside it, an active panel
    // means a level is on screen, which is left by a shift of 0.
    if (!dynamic_cast<ProcedureGame*>(GameManager::Procedure().CurrentProcedure()))
        ProcedureUtil::ProcedureMapToGame();
    else if (const PlinketPanel* panel = PlinketPanel::Current(); panel && panel->IsActiveInTree())
        CheatLevelShift::TryCheatShiftLevel(0);
    else // one has just been won
        GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::GameToGame));
}
