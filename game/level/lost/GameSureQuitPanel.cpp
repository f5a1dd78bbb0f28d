#include "game/level/lost/GameSureQuitPanel.h"

#include "game/level/lost/GameFailPanel.h"
#include "game/ui/GameUIComponent.h"

FORM(GameSureQuitPanel)

void GameSureQuitPanel::OnInit(const Value&)
{
    ContinueBtn->OnInit([this] { OnClose(); });
    QuitBtn->OnInit([this] {
        GameFailPanel::Ask(0, {}, WhileAlive(this, [this](UIForm&) { GameManager::UI().HideUIForm(this); }));
    });
}
