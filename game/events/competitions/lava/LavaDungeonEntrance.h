#pragma once

#include "engine/render/Image.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the lava: green while a run may begin, blue with the stones behind the player, red while they cool down.
class LavaDungeonEntrance : public EventEntrance {
public:
    void Refresh() override;
    void OnButtonClick() override;

private:
    Ref<Image> slider;

    FIELDS(LavaDungeonEntrance, EventEntrance, slider)
};
