#include "game/events/seasonal/town/ChristmasSmallTownWelcomeMenu.h"

#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/ui/UIExtension.h"

FORM(ChristmasSmallTownWelcomeMenu)

void ChristmasSmallTownWelcomeMenu::OnInit(const Value& userData)
{
    EventPopup::OnInit(ChristmasSmallTownModel::Now().Data.endTime);
    goButton->OnInit([this] { UIExtension::GoOnTo(*this, "ChristmasSmallTownMainMenu"); });
}
