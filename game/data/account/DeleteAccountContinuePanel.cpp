/*
 * Wires the last button to DeleteEverything, which, being static, the fail panel can run again
 * without this panel.
 */
#include "game/data/account/DeleteAccountContinuePanel.h"

#include "engine/device/Device.h"
#include "game/data/account/DeleteAccountFailPanel.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/framework/saves/PlayerPrefsPro.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/screens/LoadingMenu.h"

FORM(DeleteAccountContinuePanel)

void DeleteAccountContinuePanel::OnInit(const Value& userData)
{
    Continue_Btn->OnInit(DeleteEverything);
    Continue_Btn->WaitUntilSeen(); // "Go on" lay here before
}

void DeleteAccountContinuePanel::DeleteEverything()
{
    LoadingMenu::ShowUntilAnswer(FirebaseServiceUtil::DeleteServiceDataInOneDoc, [](bool isWell) {
        if (!isWell)
            return GameManager::UI().ShowUIForm<DeleteAccountFailPanel>();
        // Reached only once the cloud reports success; a failure has returned above with the saves
        // untouched, so a retry is possible.
        PlayerPrefsPro::EraseForGood();
        Device::Get().Quit();
    });
}
