/*
 * Gathers what the map's entrances have to fly and either shows it or applies it at once. Fly is
 * the arrival step: it asks the entrances, then hands over to the flight manager. ApplyAtOnce
 * answers the reward interrupt and leaves the showing out.
 */
#include "game/flow/ArrivalStep.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/map/MapTopPanelManager.h"
#include "game/meta/map/entrances/EntranceFlyObjectManager.h"
#include "game/ui/GameUIComponent.h"

// After a level, what it has earned for the events flies into their buttons.
namespace {

void AskEntrances()
{
    const auto* map = GameManager::UI().GetUIForm<MapTopPanelManager>();
    if (!map)
        return;
    for (MapEntrance* entrance : map->Entrances())
        Guarded(entrance->Name(), [entrance] { entrance->FlyReward(); });
}

void Fly()
{
    AskEntrances();
    EntranceFlyObjectManager* flights = EntranceFlyObjectManager::Instance();
    if (!flights || flights->Count() == 0) {
        // With nothing in the air no flight will end the step later, so it ends here.
        GameManager::Process().EndProcess(ProcessType::EntranceFlyObjects);
        return;
    }
    flights->Init();
    flights->ShowEntranceFlyObjectsAnim();
}

void ApplyAtOnce()
{
    EntranceFlyObjectManager* flights = EntranceFlyObjectManager::Instance();
    if (!flights)
        return;
    // The entrances are asked only while the step is still listed and no events are waiting, so
    // those already gathered are not asked for twice.
    if (flights->PendingEventCount() == 0 && GameManager::Process().IsContainProcess(ProcessType::EntranceFlyObjects))
        AskEntrances();
    flights->SkipApplyData();
}

ARRIVAL_STEP(EntranceFlyObjects, .play = Fly, .holdsOffTaps = GameToMapRewardInterrupt::HoldsOffTaps,
             .comesOffline = true, .afterStart = 99, .afterLevel = 99, .isMotion = true)
ANSWER(GameToMapRewardInterrupt::ApplyEntranceFlyData, ApplyAtOnce)

} // namespace
