/*
 * Tells which provider the player has signed in with and turns closing into a look at the cloud.
 */
#include "game/data/account/SuccessSaveDataPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/account/CloudChoice.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/LoadingMenu.h"

FORM(SuccessSaveDataPanel)

void SuccessSaveDataPanel::OnInit(const Value& userData)
{
    GlyphicZorvLocalize->SetTerm("Settings." + ToText(GameManager::PlayerData().LoginSdkName()));
    Close_btn->OnInit([this] { OnClose(); });
    Continue_Btn->OnInit([this] { OnClose(); });
}

void SuccessSaveDataPanel::OnClose()
{
    // The base OnClose is not called: the panel stays until Offer has read the cloud or given up,
    // and goes before a choice opens.
    LoadingMenu::ShowDuring(
        [] {
            CloudChoice::Offer([] {
                GameManager::UI().HideUIForm<SuccessSaveDataPanel>();
                GameManager::UI().HideUIForm<LoadingMenu>();
            });
        },
        CloudChoice::LongestWait);
}
