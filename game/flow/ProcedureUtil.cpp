/*
 * Carries out the ways between map and level: each sets its flag, then drops what is still queued
 * and fires the matching event.
 */
#include "game/flow/ProcedureUtil.h"

#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

namespace {

// The queue is cleared before the event fires, so that processes registered in answer to it are
// not dropped with the old ones.
void DropAndFire(CommonEventType type)
{
    GameToMapRewardInterrupt::Reset();
    GameManager::Process().UnregisterAll();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(type));
}

} // namespace

void ProcedureUtil::ProcedureMapToGame()
{
    PendingMapToGame = true;
    DropAndFire(CommonEventType::MapToGame);
}

void ProcedureUtil::LeaveForLevel(UIForm& form)
{
    ProcedureMapToGame(); // first, which drops what waits
    GameManager::UI().HideUIForm(&form);
}

void ProcedureUtil::ProcedureFailQuitToMap()
{
    SoundExtension::PlayAudio(SoundType::SFX_turnback);
    // Leaving a calendar challenge does not count as a fail quit, so the flag becomes false there.
    GameToMap(!IsPlayingCalendarChallenge());
}

void ProcedureUtil::GameToMap(bool isFailQuit)
{
    IsFailQuitToMap = isFailQuit;
    DropAndFire(CommonEventType::GameToMap);
}
