#include "game/data/account/SaveYourDataPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/account/CloudChoice.h"
#include "game/data/account/ConnectAccountPanel.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/LoadingMenu.h"

FORM(SaveYourDataPanel)

void SaveYourDataPanel::OnInit(const Value& userData)
{
    LogOutType_Text->SetTerm("Settings.Log out from " + ToText(GameManager::PlayerData().LoginSdkName()) + "?");
    No_Btn->OnInit([this] { OnClose(); });
    Yes_Btn->OnInit(LogOut);
}

// The garden of whoever plays next may replace this one. So it is saved first, as long as the account may write.
void SaveYourDataPanel::LogOut()
{
    LoadingMenu::ShowUntilAnswer([](auto answer) { FirebaseServiceUtil::SaveToServiceInOneDoc(answer); },
                                 [](bool) {
                                     GameManager::Firebase().SignOut();
                                     GameManager::UI().HideUIForm<SaveYourDataPanel>();
                                     GameManager::UI().HideUIForm<ConnectAccountPanel>();
                                 },
                                 CloudChoice::LongestWait);
}
