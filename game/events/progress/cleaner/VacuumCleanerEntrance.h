#pragma once

#include "engine/text/Text.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the robot. It counts won levels; once he is awake, the time that is left.
class VacuumCleanerEntrance : public EventEntrance {
public:
    void Refresh() override;
    void OnButtonClick() override;
    void FlyReward() override;

private:
    Ref<Text> progressText;

    FIELDS(VacuumCleanerEntrance, EventEntrance, progressText)
};
