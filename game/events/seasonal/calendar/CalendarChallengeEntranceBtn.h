#pragma once

#include "engine/render/Image.h"
#include "game/meta/map/entrances/EventEntrance.h"

// The way to the calendar. Its flower fills as the month does.
class CalendarChallengeEntranceBtn : public EventEntrance {
public:
    void Refresh() override;
    void OnButtonClick() override;

private:
    Ref<Image> fillImage;
    Ref<SceneObject> redPoint; // today's puzzle is free

    FIELDS(CalendarChallengeEntranceBtn, EventEntrance, fillImage, redPoint)
};
