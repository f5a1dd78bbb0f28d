#include "game/progression/pass/TilePassStartMenu.h"

#include "game/progression/pass/TilePassMainMenu.h"
#include "game/ui/GameUIComponent.h"

FORM(TilePassStartMenu)

void TilePassStartMenu::OnInit(const Value& userData)
{
    startButton->OnInit([this] { OnStartButtonClick(); });
}

// Whoever waits for this menu waits until the player comes back from the pass.
void TilePassStartMenu::OnStartButtonClick()
{
    OnceAction after = std::exchange(onHideCompleteAction, {});
    GameManager::UI().HideUIForm(this);
    GameManager::UI().ShowUIForm<TilePassMainMenu>([after](UIForm& pass) { pass.onHideCompleteAction = after; },
                                                   [after]() mutable { after(); });
}
