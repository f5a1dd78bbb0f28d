#include "game/data/models/PiggyBankModel.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/meta/shop/chest/EndlessChest.h"

// The ways from the map to all that can be bought. When a timed offer is there, its layout says.
namespace {

MAP_ENTRANCE(RemoveAdsEntrance, 65, .side = MapEntrance::Right)
MAP_ENTRANCE(
    PiggyBankEntrance, 50, .side = MapEntrance::Right, .isOpen = [] { return PiggyBankModel::Instance().IsCanShow(); })
MAP_ENTRANCE(
    EndlessChestEntrance, 70, .side = MapEntrance::Right,
    .isOpen = [] { return EndlessChest::Period() || EndlessChest::IsOverdue(); })
MAP_ENTRANCE(WeekendPicnicGiftEntrance, 80, .side = MapEntrance::Right)
MAP_ENTRANCE(Valentine2024PackEntrance, 81, .side = MapEntrance::Right)
MAP_ENTRANCE(SpringPackEntrance, 82, .side = MapEntrance::Right)
MAP_ENTRANCE(SummertidePackEntrance, 83, .side = MapEntrance::Right)
MAP_ENTRANCE(HarvestPackEntrance, 84, .side = MapEntrance::Right)
MAP_ENTRANCE(WinterPackEntrance, 85, .side = MapEntrance::Right)

} // namespace
