/*
 * Shows the hammers left; its button queues the caller's action for the end of hiding before it
 * closes the form.
 */
#include "game/events/seasonal/town/ChristmasSmallTownQuitMenu.h"

#include "game/events/seasonal/town/ChristmasSmallTownModel.h"

FORM(ChristmasSmallTownQuitMenu)

void ChristmasSmallTownQuitMenu::OnInit(const Value& userData)
{
    hammerNumText->SetNumber(ChristmasSmallTownModel::HammerNum());
    quitBtn->OnInit([this, quit = userData ? userData.As<Opening>().quit : nullptr] {
        onHideCompleteAction += quit;
        OnClose();
    });
}
