#pragma once

#include "game/events/common/LadderBar.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way into the mine. After a level with gold a bar comes out from behind it, fills, pays for the full carts, and
// goes back.
class GoldCollectionEntrance : public EventEntrance {
public:
    void Refresh() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnButtonClick() override;
    void FlyReward() override;
    void SnapAfterInterrupt() override;
    void ShowNews(Action done);

private:
    Routine FillBar(Action done);
    Routine SlideTo(float x);
    void PutBarAway();

    Ref<SceneObject> Behind; // where the bar comes from
    Ref<LadderBar> bar;

    FIELDS(GoldCollectionEntrance, EventEntrance, Behind, bar)
};
