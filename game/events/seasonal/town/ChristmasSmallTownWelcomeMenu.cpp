#include "game/events/seasonal/town/ChristmasSmallTownWelcomeMenu.h"

#include "game/events/seasonal/town/ChristmasSmallTownModel.h"

FORM(ChristmasSmallTownWelcomeMenu)

void ChristmasSmallTownWelcomeMenu::OnInit(const Value& userData)
{
    const ChristmasSmallTownModel& town = ChristmasSmallTownModel::Now();
    EventPopup::OnInit(town.Data.endTime);
    goButton->SetActive(town.IsUnlocked());
    if (lockButton)
        lockButton->SetActive(!town.IsUnlocked());
    goButton->OnInit([this] { GoOnTo("ChristmasSmallTownMainMenu"); });
}
