#include "game/events/common/EventEndPanel.h"
#include "game/events/seasonal/town/ChristmasSmallTownModel.h"

// The town says good night. Gifts that nobody has fetched follow.
class ChristmasSmallTownEndMenu : public EventEndPanel {
private:
    std::vector<ItemData> Settle() override;

    FIELDS(ChristmasSmallTownEndMenu, EventEndPanel)
};
FORM(ChristmasSmallTownEndMenu)

std::vector<ItemData> ChristmasSmallTownEndMenu::Settle()
{
    ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    return town.IsOver() ? town.Settle() : std::vector<ItemData>();
}
