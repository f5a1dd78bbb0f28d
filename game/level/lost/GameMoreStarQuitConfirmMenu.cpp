/*
 * Closes on "continue"; on "quit" it hides itself first and then runs the action its opener passed
 * in.
 */
#include "game/level/lost/GameMoreStarQuitConfirmMenu.h"

#include "game/ui/GameUIComponent.h"

FORM(GameMoreStarQuitConfirmMenu)

void GameMoreStarQuitConfirmMenu::OnInit(const Value& userData)
{
    continueBtn->OnInit([this] { OnClose(); });
    // Without user data a default Opening stands in, so quit is then an empty action.
    quitBtn->OnInit([this, quit = userData.Or(Opening()).quit] {
        GameManager::UI().HideUIForm(this);
        AnviloUtility::InvokeSafely(quit);
    });
}
