#include "game/events/seasonal/town/ChristmasSmallTownWelcomeMenu.h"

#include "game/events/seasonal/town/ChristmasSmallTownModel.h"

FORM(ChristmasSmallTownWelcomeMenu)

void ChristmasSmallTownWelcomeMenu::OnInit(const Value& userData)
{
    EventPopup::OnInit(ChristmasSmallTownModel::Now().Data.endTime);
    goButton->OnInit([this] { GoOnTo("ChristmasSmallTownMainMenu"); });
}
