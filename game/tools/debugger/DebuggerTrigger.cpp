#include "game/tools/debugger/DebuggerTrigger.h"

#include "game/data/PlayerDataComponent.h"
#include "game/framework/GameManager.h"
#include "game/tools/debugger/DebuggerComponent.h"

COMPONENT(DebuggerTrigger)

void DebuggerTrigger::TriggerClick()
{
    if (++debugClickTime < Needed)
        return;
    GameManager::PlayerData().SetHasOpenDebug(true);
    if (auto* debugger = GameManager::GetGameComponent<DebuggerComponent>())
        debugger->SetActiveWindow(true);
}
