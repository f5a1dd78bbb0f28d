#pragma once

#include "engine/text/Text.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the climb, in whatever dress that is.
class ClimbBeanstalkEntrance : public EventEntrance {
public:
    void OnInit(const Value& userData) override;
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    OptionalRef<Text> winStreakNumText;

    FIELDS(ClimbBeanstalkEntrance, EventEntrance, winStreakNumText)
};
