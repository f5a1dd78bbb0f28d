#include "game/progression/pass/TilePassStartMenu.h"

FORM(TilePassStartMenu)

void TilePassStartMenu::OnInit(const Value& userData)
{
    startButton->OnInit([this] { OnStartButtonClick(); });
}

// Whoever waits for this menu waits until the player comes back from the pass.
void TilePassStartMenu::OnStartButtonClick()
{
    GoOnTo("TilePassMainMenu");
}
