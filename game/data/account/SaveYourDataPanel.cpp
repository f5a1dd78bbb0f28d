#include "game/data/account/SaveYourDataPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/account/ConnectAccountPanel.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/ui/GameUIComponent.h"

FORM(SaveYourDataPanel)

void SaveYourDataPanel::OnInit(const Value& userData)
{
    LogOutType_Text->SetTerm("Settings.Log out from " + ToText(GameManager::PlayerData().LoginSdkName()) + "?");
    No_Btn->OnInit([this] { OnClose(); });
    Yes_Btn->OnInit([this] {
        GameManager::Firebase().SignOut();
        GameManager::UI().HideUIForm(this);
        GameManager::UI().HideUIForm<ConnectAccountPanel>();
    });
}
