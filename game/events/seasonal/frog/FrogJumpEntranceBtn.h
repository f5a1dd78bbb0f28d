#pragma once

#include "game/meta/map/entrances/EventEntrance.h"

// The way to the pond. It says whether the frog may leap at once, or else how long the day still lasts.
class FrogJumpEntranceBtn : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void Refresh() override;
    void OnButtonClick() override;

private:
    void CountToMidnight();

    int frame = 0;
    bool isReady = false;

    FIELDS(FrogJumpEntranceBtn, EventEntrance)
};
