#pragma once

#include "game/framework/PerGame.h"
#include "game/meta/map/entrances/EntranceFlyObjectEvent.h"
#include "game/meta/map/entrances/NormalEntranceFlyObject.h"

#include <list>
#include <vector>

// Shows on the map what the last level has earned for each event: small clusters of it hop into the events' buttons,
// one shortly after the other. It leads the arrival's step EntranceFlyObjects. An entrance asks for its flight when the
// map asks what it got:
//
//     void PiggyBankEntrance::FlyReward()
//     {
//         EntranceFlyObjectManager::Instance()->RegisterEntranceFlyEvent(
//             {.spriteKey = "Coin", .objectNum = coins, .targetEntance = this->ThisObject(),
//              .startAction = [] { … }, .endAction = [this] { Receive(*Pig, reachEffect, [this] { ShowCoins(); }); }});
//     }
class EntranceFlyObjectManager : public Component {
public:
    static EntranceFlyObjectManager* Instance() { return instance->Get(); } // null: there is no map

    void RegisterEntranceFlyEvent(EntranceFlyObjectEvent event);
    void EndEntranceFlyEvent() { ++finishedFlyCount; } // the button has reacted: once for each that was registered

    int Count() const { return static_cast<int>(flyEvents.size()); } // those of the next or running batch
    int PendingEventCount() const { return static_cast<int>(allFlyEvents.size()); }
    void Init();
    void ShowEntranceFlyObjectsAnim();
    void SkipApplyData(); // what they change happens at once, and nothing is seen of it
    void Clear();         // nothing of it happens any more

protected:
    void WhenCreated() override { instance = this; }
    void EachFrame() override;
    void WhenDisabled() override; // the map has gone

private:
    void EndInAnyCase();
    void StartSoon(EntranceFlyObjectEvent& event);
    void EntranceFlyObjectAnim(EntranceFlyObjectEvent& event);
    void Fly(EntranceFlyObjectEvent& event, SceneObject& object);
    void Land(const EntranceFlyObjectEvent& event, NormalEntranceFlyObject& flyObject);
    void DropFlyObjects();

    static inline PerGame<Ref<EntranceFlyObjectManager>> instance;

    std::vector<EntranceFlyObjectEvent*> flyEvents; // by priority
    std::list<EntranceFlyObjectEvent> allFlyEvents; // as they came, with those that came late
    std::vector<Ref<NormalEntranceFlyObject>> flyObjects;
    int finishedFlyCount = 0;
    int flyCount = 0;
    int run = 0; // what was started in an earlier one does not happen any more
    bool isShowingFlyObjectsAnim = false;

    FIELDS(EntranceFlyObjectManager, Component)
};
