#pragma once

#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/MapButtonBase.h"

// The way to the treasure chain on the map, with a sign while something in it costs nothing.
class EndlessChestEntrance : public MapButtonBase {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override { Refresh(); }
    void Refresh() override;
    void OnButtonClick() override;

private:
    void EndWeek();
    void OnCommonEvent(const CommonEventArgs& e);

    FIELDS(EndlessChestEntrance, MapButtonBase)
};
