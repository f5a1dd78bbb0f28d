#pragma once

#include "game/events/competitions/cup/WorldCupModel.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the cup. Its clock runs on the map as well, so that a round that ends there is told at once.
class WorldCupEntrance : public EventEntrance {
public:
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    WorldCupStatus shownStatus = WorldCupStatus::Idle;
    int shownMatchId = -1;

    FIELDS(WorldCupEntrance, EventEntrance)
};
