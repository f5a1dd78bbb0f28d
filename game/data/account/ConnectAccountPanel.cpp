/*
 * Shows the provider's name and wires the buttons to a save, the log-out question and the deletion
 * questions. A save goes to the cloud first; if it fails while a choice is still needed,
 * CloudChoice reads the cloud and either asks the player or reports the result through the same
 * tell.
 */
#include "game/data/account/ConnectAccountPanel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/account/CloudChoice.h"
#include "game/data/account/DeleteAccountPanel.h"
#include "game/data/account/SaveYourDataPanel.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"
#include "game/ui/screens/LoadingMenu.h"

FORM(ConnectAccountPanel)

void ConnectAccountPanel::OnInit(const Value& userData)
{
    SetTittleText();
    GameSync_Btn->OnInit(Synchronise);
    Quit_Btn->OnInit([] { GameManager::UI().ShowUIForm<SaveYourDataPanel>(); });
    DeleteAccount_Btn->OnInit([] { GameManager::UI().ShowUIForm<DeleteAccountPanel>(); });
}

void ConnectAccountPanel::SetTittleText()
{
    // One text serves twice: a provider text of "Google" gives the term "Settings.Google", while
    // the content gets plain "Google" as its parameter 0.
    const std::string provider = ToText(GameManager::PlayerData().LoginSdkName());
    Tittle_Text->SetTerm("Settings." + provider);
    Content_Text->SetParameterValue("0", provider);
}

void ConnectAccountPanel::Synchronise()
{
    auto tell = [](bool isWell) {
        if (isWell)
            UIExtension::ShowWeakHint("Settings.Data sync successful!", Vec3());
        else
            GameManager::UI().ShowUIForm("NetworkLostPanel");
    };
    const Action ask = [tell] { // what lies there is not known
        CloudChoice::Offer([] { GameManager::UI().HideUIForm<LoadingMenu>(); }, nullptr, tell);
    };
    LoadingMenu::ShowUntilAnswer([](auto answer) { FirebaseServiceUtil::SaveToServiceInOneDoc(answer); },
                                 [=](bool isWell) {
                                     // Success and other failures are told at once. When a choice
                                     // does open, tell stays silent, since the choice panel takes
                                     // over from there.
                                     if (!isWell && FirebaseServiceUtil::NeedsChoice())
                                         LoadingMenu::ShowDuring(ask, CloudChoice::LongestWait);
                                     else
                                         tell(isWell);
                                 });
}
