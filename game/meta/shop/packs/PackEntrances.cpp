#include "game/meta/map/MapTopPanelManager.h"

// The timed offers on the map. When each is there, its layout says.
namespace {

constexpr MapEntrance Offer{MapEntrance::Side::Right};

REGISTER(MapTopPanelManager::Entrances, 80, WeekendPicnicGiftEntrance, Offer)
REGISTER(MapTopPanelManager::Entrances, 81, Valentine2024PackEntrance, Offer)
REGISTER(MapTopPanelManager::Entrances, 82, SpringPackEntrance, Offer)
REGISTER(MapTopPanelManager::Entrances, 83, SummertidePackEntrance, Offer)
REGISTER(MapTopPanelManager::Entrances, 84, HarvestPackEntrance, Offer)
REGISTER(MapTopPanelManager::Entrances, 85, WinterPackEntrance, Offer)

} // namespace
