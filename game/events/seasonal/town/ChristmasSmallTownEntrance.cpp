/*
 * Puts the town's button on the left of the map while the event is on, with a countdown to its
 * end, and flies in the hammers won.
 */
#include "game/events/seasonal/town/ChristmasSmallTownEntrance.h"

#include "game/events/seasonal/town/ChristmasSmallTownMainMenu.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/framework/DataNodeComponent.h"
#include "game/ui/GameUIComponent.h"

FORM(ChristmasSmallTownEntrance)
MAP_ENTRANCE(
    ChristmasSmallTownEntrance, 80, .side = MapEntrance::Left,
    .isOpen = [] { return ChristmasSmallTownModel::Now().IsOn(); })

void ChristmasSmallTownEntrance::Refresh()
{
    CountDownTo(ChristmasSmallTownModel::Now().Data.endTime);
}

void ChristmasSmallTownEntrance::OnButtonClick()
{
    // Asked again, as the event may end while the button still shows.
    if (ChristmasSmallTownModel::Now().IsOn())
        GameManager::UI().ShowUIForm<ChristmasSmallTownMainMenu>();
}

void ChristmasSmallTownEntrance::FlyReward()
{
    // The count falls back to 0 without a node; removing it keeps the same hammers from flying
    // twice.
    FlyIn({.picture = "ChristmasHammer", .count = GameManager::DataNode().GetData(FoundNode, 0), .taken = [] {
               GameManager::DataNode().RemoveNode(FoundNode);
           }});
}
