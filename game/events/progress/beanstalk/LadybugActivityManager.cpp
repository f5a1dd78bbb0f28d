#include "game/events/common/RackMarker.h"
#include "game/framework/Cheats.h"
#include "game/framework/PerGame.h"
#include "game/meta/map/entrances/EventEntrance.h"

namespace {

PerGame<bool> isSeason;

// Ladybirds fly to the rack in each level, whatever else is on, and are counted for the fun of it. They and their
// button on the map are out only when a developer lets them.
class LadybugActivityManager : public RackMarker {
public:
    using RackMarker::RackMarker;

protected:
    std::string Layout() const override { return "LadybugsOfLevel"; }
    bool IsDue() const override { return isSeason; }
    void TakeHome(int) override {}
};
LEVEL_PART(205, LadybugActivityManager)

CHEATS(Activity, {{.order = 150, .name = "Ladybirds", .label = "瓢虫", .press = [] { isSeason = !isSeason; }}})

} // namespace

// A greeting on the map for those in love.
class ValentineEntrance : public EventEntrance {
    FIELDS(ValentineEntrance, EventEntrance)
};
FORM(ValentineEntrance)
MAP_ENTRANCE(
    ValentineEntrance, 62, .side = MapEntrance::Left, .isOpen = [] { return *isSeason; })
