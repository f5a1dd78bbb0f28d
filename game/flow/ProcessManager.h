#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Enums.h"
#include "game/framework/GameFrameworkModule.h"

#include <functional>
#include <list>
#include <memory>
#include <string>

ENUM(ProcessStatus, None = 0, Wait, Playing, End)

// What the queue tells about one of its processes. Without one, it is not valid.
struct ProcessInfo {
    bool isValid = false;
    std::string processName;
    ProcessStatus processStatus = ProcessStatus::None;
    bool isLock = false; // taps are held off while it plays, as things stand now

    int Priority() const; // throws when there is none
    int priority = 0;
};

// The queue of things that must not overlap: rewards that fly in, popups, guides. Whoever registers a process ends it
// when the player is done with it; then the next one starts. Higher priorities go first, and equal ones in their order.
class ProcessManager : public GameFrameworkModule {
public:
    using CheckLock = std::function<bool()>;

    int Count() const { return static_cast<int>(processList.size()); }
    const std::string& CurrentProcessName() const { return currentProcessName; } // also one that was unregistered
    bool Pause() const { return pause; }
    void SetPause(bool isPaused) { pause = isPaused; }
    bool ProcessEnd() const { return processEnd; } // it ran empty
    bool IsPlaying() const;
    ProcessInfo GetProcessInfo(const std::string& name) const;
    ProcessInfo GetLockProcessInfo() const; // of the first that holds off taps
    bool IsContainProcess(const std::string& name) const { return Find(name) != nullptr; }

    void Register(const std::string& name, int priority, Action start, Action finish, CheckLock checkLock);
    void RegisterAfter(const std::string& node, const std::string& name, Action start, Action finish,
                       CheckLock checkLock);  // at the end when there is no such node
    bool Unregister(const std::string& name); // unless it plays
    int UnregisterAll();                      // also the one that plays; tells how many there were
    bool UnregisterAllUnlock();               // whether any that hold off taps stay
    void ExecuteProcess();
    bool EndProcess(const std::string& name);
    void SetProcessCallBack(Action lockAction, Action unlockAction);
    void Clear();

    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override { Clear(); }

private:
    struct Process {
        std::string name;
        int priority = 0;
        Action start;
        Action finish;
        CheckLock checkLock;
        ProcessStatus status = ProcessStatus::Wait;

        bool IsLocked() const { return checkLock && checkLock(); }
        ProcessInfo Info() const { return {true, name, status, IsLocked(), priority}; }
    };
    using ProcessRef = std::shared_ptr<Process>; // one may be dropped while its own action runs

    ProcessRef Find(const std::string& name) const;
    ProcessRef FindToEnd(const std::string& name) const;
    void Start(const ProcessRef& process);
    void Finish(const ProcessRef& process);
    void DropHead();
    static void ExecuteSoon();
    void Lock(bool locks);
    void Unlock();

    std::list<ProcessRef> processList;
    std::string currentProcessName;
    bool pause = false;
    bool processPaused = false; // a run was wanted meanwhile
    bool processEnd = true;
    Action lockActionByStartProcess;
    Action unlockActionByEndProcess;
};
