/*
 * Asks whether to give up the last offer: quitting closes the offer as well, while going on hides
 * only this question.
 */
#include "game/progression/pass/TilePassEnsureMenu.h"

#include "game/progression/pass/TilePassLastChanceMenu.h"
#include "game/ui/GameUIComponent.h"

FORM(TilePassEnsureMenu)

void TilePassEnsureMenu::OnInit(const Value& userData)
{
    quitButton->OnInit([this] { OnClose(); });
    continueButton->OnInit([this] { GameManager::UI().HideUIForm(this); });
}

void TilePassEnsureMenu::OnClose()
{
    if (auto* offer = GameManager::UI().GetUIForm<TilePassLastChanceMenu>())
        offer->Leave();
    GameManager::UI().HideUIForm(this);
}
