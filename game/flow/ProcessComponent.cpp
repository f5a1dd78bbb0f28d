/*
 * Connects the process queue with the UI: it answers the UI's questions from the queue and shows
 * forms whose end also ends their process.
 */
#include "game/flow/ProcessComponent.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(ProcessComponent)

ANSWER(GameUIComponent::SetProcessCallBack, [](Action onStart, Action onEnd) {
    GameManager::Process().SetProcessCallBack(std::move(onStart), std::move(onEnd));
})
ANSWER(GameUIComponent::CurrentProcessName, [] { return GameManager::Process().CurrentProcessName(); })

void ProcessComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    processManager = &GameFrameworkEntry::GetModule<ProcessManager>();
}

void ProcessComponent::ShowUIForm(const Name& process, const std::string& form, const Value& userData,
                                  UIFormAction onShown, Action onFailed)
{
    // Shared by both outcomes, hiding and failing to show. Without it on the failure path, the
    // process would keep playing and block the queue.
    const Action end = WhileAlive(this, [this, process] { EndProcess(process); });
    GameManager::UI().ShowUIForm(
        form,
        [end, onShown = std::move(onShown)](UIForm& shown) {
            // Set before onShown runs, so that a form hidden from in there still ends its process.
            shown.SetHideAction(end);
            AnviloUtility::InvokeSafely(onShown, shown);
        },
        [end, onFailed = std::move(onFailed)] {
            AnviloUtility::InvokeSafely(onFailed);
            end();
        },
        userData);
}
