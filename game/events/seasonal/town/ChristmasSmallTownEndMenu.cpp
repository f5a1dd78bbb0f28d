#include "game/events/seasonal/town/ChristmasSmallTownEndMenu.h"

#include "game/events/seasonal/town/ChristmasSmallTownModel.h"

FORM(ChristmasSmallTownEndMenu)

std::vector<ItemData> ChristmasSmallTownEndMenu::Settle()
{
    ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    return town.IsOver() ? town.Settle() : std::vector<ItemData>();
}
