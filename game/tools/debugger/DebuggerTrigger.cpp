#include "engine/ui/PointerListener.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/GameManager.h"
#include "game/tools/debugger/DebuggerComponent.h"

// Something plain in a screen that opens the debugger at the tenth tap: phones have no keys.
class DebuggerTrigger : public PointerListener {
public:
    void TriggerClick();
    void PointerClick(const PointerEvent&) override { TriggerClick(); }

private:
    static constexpr int Needed = 10;
    int debugClickTime = 0;

    FIELDS(DebuggerTrigger, PointerListener)
};
COMPONENT(DebuggerTrigger)

void DebuggerTrigger::TriggerClick()
{
    if (++debugClickTime < Needed)
        return;
    GameManager::PlayerData().SetHasOpenDebug(true);
    if (auto* debugger = GameManager::GetGameComponent<DebuggerComponent>())
        debugger->SetActiveWindow(true);
}
