#pragma once

#include "game/meta/map/entrances/EventEntrance.h"

// The way to the little town. What a level has brought for it flies in.
class ChristmasSmallTownEntrance : public EventEntrance {
public:
    static constexpr const char* FoundNode = "ChristmasSmallTown_Hammer_LevelWin"; // hammers that have not flown in yet

    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    FIELDS(ChristmasSmallTownEntrance, EventEntrance)
};
