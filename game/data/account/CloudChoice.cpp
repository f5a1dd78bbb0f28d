#include "game/data/account/CloudChoice.h"

#include "game/data/account/SyncAccountDataPanel.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"
#include "game/ui/screens/LoadingMenu.h"

void CloudChoice::Offer(Action onRead)
{
    FirebaseServiceUtil::GetDataFromServiceInOneDoc(
        [onRead](const auto& service, const auto& local, auto useService, auto useLocal) {
            AnviloUtility::InvokeSafely(onRead);
            if (!service.Level.empty() && service.Level != "1")
                GameManager::UI().ShowUIForm<SyncAccountDataPanel>({service, local, useService, useLocal});
        },
        onRead);
}

void CloudChoice::UploadWithHint()
{
    LoadingMenu::ShowDuring([] {
        FirebaseServiceUtil::SaveToServiceInOneDoc([](bool isWell) {
            GameManager::UI().HideUIForm<LoadingMenu>();
            UIExtension::ShowWeakHint(isWell ? "Settings.Data sync successful!" : "Settings.Save Failed", Vec3());
        });
    });
}
