#include "game/data/account/CloudChoice.h"

#include "game/data/account/SyncAccountDataPanel.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"
#include "game/ui/screens/LoadingMenu.h"

namespace {

void GoOn()
{
    GameManager::Process().EndProcess(ProcessType::SyncServiceDataToLocal);
}

void AskOnTheMap()
{
    constexpr float LongestWait = 5; // then the next arrival asks
    auto isRead = std::make_shared<bool>(false);
    CloudChoice::Offer([isRead] { *isRead = true; }, GoOn);
    GameManager::Task().AddDelayTriggerTask(LongestWait, [isRead] {
        if (!*isRead)
            GoOn();
    });
}

} // namespace

// Until the player has chosen: whoever closed the game instead is asked again.
ARRIVAL_STEP(
    SyncServiceDataToLocal, .play = AskOnTheMap,
    .isDue = [](ProcedureSkipType) { return FirebaseServiceUtil::NeedsChoice(); }, .afterStart = 10001,
    .afterLevel = 102)

void CloudChoice::Offer(Action onRead, Action onDone)
{
    FirebaseServiceUtil::GetDataFromServiceInOneDoc(
        [onRead, onDone](const auto& service, const auto& local, auto useService, auto useLocal) {
            AnviloUtility::InvokeSafely(onRead);
            if (service.Level.empty() || service.Level == "1") {
                useLocal(nullptr); // nothing worth a question lies there: what is here is kept from now on
                return (void)AnviloUtility::InvokeSafely(onDone);
            }
            GameManager::UI().ShowUIForm<SyncAccountDataPanel>(
                {service, local, useService, useLocal}, [onDone](UIForm& form) { form.SetHideAction(onDone); }, onDone);
        },
        [onRead, onDone] {
            AnviloUtility::InvokeSafely(onRead);
            AnviloUtility::InvokeSafely(onDone);
        });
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
