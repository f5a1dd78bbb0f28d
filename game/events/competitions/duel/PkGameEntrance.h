#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the duel. When the time is up while the player stands on the map, the result follows at once.
class PkGameEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    OptionalRef<SceneObject> RedPoint;

    FIELDS(PkGameEntrance, EventEntrance, RedPoint)
};
