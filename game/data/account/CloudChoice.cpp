#include "game/data/account/CloudChoice.h"

#include "engine/core/Clock.h"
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

// Not at once: the question goes before its answer is done, and what follows is for the garden that was chosen.
void GoOn()
{
    GameManager::Task().AddDelayTriggerTask(
        0, [] { GameManager::Process().EndProcess(ProcessType::SyncServiceDataToLocal); });
}

void AskOnTheMap()
{
    CloudChoice::Offer(nullptr, GoOn);
}

PerGame<bool> isSilent; // the cloud has not answered yet, long after it was asked

// In real time: a tap hurries the map, but no answer. Only a cloud that is silent may be given up sooner.
void FailAt(double time, float wait, const std::shared_ptr<bool>& isOver, const Action& fail)
{
    GameManager::Task().AddDelayTriggerTask(wait, [=] {
        const auto left = static_cast<float>(time - Clock::Get().RealTime());
        if (left > 0 && !*isOver && !isSilent)
            return FailAt(time, left, isOver, fail);
        isSilent = isSilent || !*isOver;
        fail();
    });
}

} // namespace

// Until the player has chosen: whoever closed the game instead is asked again.
ARRIVAL_STEP(
    SyncServiceDataToLocal, .play = AskOnTheMap,
    .isDue = [](ProcedureSkipType) { return FirebaseServiceUtil::NeedsChoice(); }, .afterStart = 10001,
    .afterLevel = 102)

// A late answer opens nothing, nor does one in a level: the next arrival on the map asks.
void CloudChoice::Offer(Action onRead, Action onDone, FirebaseServiceUtil::Finish onUnasked)
{
    const auto isOver = std::make_shared<bool>(false);
    const Action giveUp = [=] {
        if (std::exchange(*isOver, true))
            return;
        AnviloUtility::InvokeSafely(onRead);
        AnviloUtility::InvokeSafely(onDone);
    };
    const Action fail = [=] {
        if (!*isOver)
            AnviloUtility::InvokeSafely(onUnasked, false);
        giveUp();
    };
    FailAt(Clock::Get().RealTime() + LongestWait, LongestWait, isOver, fail);
    FirebaseServiceUtil::GetDataFromServiceInOneDoc(
        [=](const auto& service, const auto& local, auto useService, auto useLocal) {
            isSilent = false;
            const bool isChoice = !service.Level.empty() && service.Level != "1";
            if (!isChoice)
                useLocal(onUnasked); // nothing worth a question lies there: what is here is kept from now on
            if (!isChoice || *isOver || GameManager::UI().IsShown("PlinketPanel"))
                return giveUp();
            *isOver = true;
            AnviloUtility::InvokeSafely(onRead);
            GameManager::UI().ShowUIForm<SyncAccountDataPanel>(
                {service, local, useService, useLocal}, [onDone](UIForm& form) { form.SetHideAction(onDone); }, onDone);
        },
        fail);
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
