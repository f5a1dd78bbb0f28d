/*
 * Opens the second question and hides this panel from the callback; WhileAlive guards it in case
 * this panel has gone already.
 */
#include "game/data/account/DeleteAccountPanel.h"

#include "game/data/account/SureDeleteAccountPanel.h"
#include "game/ui/GameUIComponent.h"

FORM(DeleteAccountPanel)

void DeleteAccountPanel::OnInit(const Value& userData)
{
    Continue_Btn->OnInit([this] {
        GameManager::UI().ShowUIForm<SureDeleteAccountPanel>(
            WhileAlive(this, [this](UIForm&) { GameManager::UI().HideUIForm(this); }));
    });
}
