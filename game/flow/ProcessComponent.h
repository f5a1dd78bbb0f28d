/*
 * Offers the process queue to the rest of the game and forwards nearly every call to the process
 * manager, which holds all the state. Processes are registered, started by ExecuteProcess and kept
 * playing until EndProcess, which ShowUIForm arranges by itself for a form.
 */
#pragma once

#include "game/flow/ProcessManager.h"
#include "game/flow/ProcessType.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/ui/UIForm.h"

// GameManager::Process(): lets one thing at a time happen to the player. A process is named by its kind, or by any
// text.
//
//     GameManager::Process().Register(ProcessType::ShowRate, 98, [] {
//         GameManager::Process().ShowUIForm(ProcessType::ShowRate, "EvaluationMenu");
//     });
//     GameManager::Process().ExecuteProcess();
class ProcessComponent : public GameFrameworkComponent {
public:
    using CheckLock = ProcessManager::CheckLock;

    // A process as it is named everywhere.
    struct Name {
        // The constructors are implicit, so that callers can pass a kind or a text directly.
        Name(ProcessType type) : text(ToText(type)) {}
        Name(std::string name) : text(std::move(name)) {}
        // Must not be null, since std::string cannot be built from a null pointer.
        Name(const char* name) : text(name) {}
        std::string text;
    };

    // Without a checkLock the process does not hold off taps.
    void Register(const Name& name, int priority, Action start, CheckLock checkLock = nullptr)
    {
        Register(name, priority, std::move(start), nullptr, std::move(checkLock));
    }
    // checkLock has no default here; with one, a call with four arguments could fit both
    // overloads.
    void Register(const Name& name, int priority, Action start, Action finish, CheckLock checkLock)
    {
        processManager->Register(name.text, priority, std::move(start), std::move(finish), std::move(checkLock));
    }
    // The new process takes over the priority of the node it follows, or 0 when there is no such
    // node.
    void RegisterAfter(const std::string& node, const Name& name, Action start, CheckLock checkLock = nullptr)
    {
        RegisterAfter(node, name, std::move(start), nullptr, std::move(checkLock));
    }
    void RegisterAfter(const std::string& node, const Name& name, Action start, Action finish, CheckLock checkLock)
    {
        processManager->RegisterAfter(node, name.text, std::move(start), std::move(finish), std::move(checkLock));
    }
    bool Unregister(const Name& name) { return processManager->Unregister(name.text); }
    // Drops the playing process too, without running its finish action.
    int UnregisterAll() { return processManager->UnregisterAll(); }
    bool UnregisterAllUnlock() { return processManager->UnregisterAllUnlock(); }
    void ExecuteProcess() { processManager->ExecuteProcess(); }
    // A process that still waits is just marked as ended; its finish action runs when it reaches
    // the head of the queue.
    bool EndProcess(const Name& name) { return processManager->EndProcess(name.text); }
    void Clear() { processManager->Clear(); }

    // The form of a process that plays: the process ends when the form has gone, however it went, or does not come.
    void ShowUIForm(const Name& process, const std::string& form, const Value& userData = {},
                    UIFormAction onShown = nullptr, Action onFailed = nullptr);

    int Count() const { return processManager->Count(); }
    const std::string& CurrentProcessName() const { return processManager->CurrentProcessName(); }
    bool Pause() const { return processManager->Pause(); }
    // Pausing does not interrupt the process that plays. It holds back the next start, which is
    // made up for on an update after the pause.
    void SetPause(bool isPaused) { processManager->SetPause(isPaused); }
    bool ProcessEnd() const { return processManager->ProcessEnd(); }
    bool IsPlaying() const { return processManager->IsPlaying(); }
    bool IsContainProcess(const Name& name) const { return processManager->IsContainProcess(name.text); }
    ProcessInfo GetProcessInfo(const std::string& name) const { return processManager->GetProcessInfo(name); }
    ProcessInfo GetLockProcessInfo() const { return processManager->GetLockProcessInfo(); }
    void SetProcessCallBack(Action lockAction, Action unlockAction)
    {
        processManager->SetProcessCallBack(std::move(lockAction), std::move(unlockAction));
    }

protected:
    void WhenCreated() override;

private:
    // Null until WhenCreated has run, so the forwarding methods must not be called before that.
    ProcessManager* processManager = nullptr;

    FIELDS(ProcessComponent, GameFrameworkComponent)
};
