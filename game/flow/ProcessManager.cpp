/*
 * Keeps the processes in a list and plays the one at its head, with at most one in the list
 * playing at a time. A process waits from its registration, plays once ExecuteProcess reaches it,
 * and ending it starts the next. Those ended or withdrawn while waiting can stay in the list with
 * a changed status until they reach the head. Actions may call back into the queue, so status and
 * list are updated before they run.
 */
#include "game/flow/ProcessManager.h"

#include "game/framework/GameFrameworkEntry.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/ui/GameUIComponent.h"

#include <algorithm>
#include <stdexcept>

MODULE(ProcessManager)

int ProcessInfo::Priority() const
{
    if (!isValid)
        throw std::logic_error("Data is invalid.");
    return priority;
}

// --- Registering

void ProcessManager::Register(const std::string& name, int priority, Action start, Action finish, CheckLock checkLock)
{
    Log::Info("Register:{0}:{1}", name, priority);
    auto place = processList.end();
    // Walks back from the end past lower priorities and stops at an equal or higher one. With 100,
    // 50, 50 in the list, a new 80 lands behind the 100 and a new 50 at the end.
    while (place != processList.begin() && (*std::prev(place))->priority < priority)
        --place;
    processList.insert(place, std::make_shared<Process>(
                                  Process{name, priority, std::move(start), std::move(finish), std::move(checkLock)}));
}

void ProcessManager::RegisterAfter(const std::string& node, const std::string& name, Action start, Action finish,
                                   CheckLock checkLock)
{
    auto place = std::ranges::find_if(processList, [&node](const ProcessRef& process) {
        return process->name == node && process->status != ProcessStatus::None;
    });
    // Behind a node of priority 98 the newcomer also gets 98 and stands before other 98s that
    // followed the node. A withdrawn node does not count.
    const int priority = place == processList.end() ? 0 : (*place)->priority;
    if (place != processList.end())
        ++place;
    processList.insert(place, std::make_shared<Process>(
                                  Process{name, priority, std::move(start), std::move(finish), std::move(checkLock)}));
}

bool ProcessManager::Unregister(const std::string& name)
{
    // Skips one that plays, so a waiting process of the same name further back can still be found.
    const auto found = std::ranges::find_if(processList, [&name](const ProcessRef& process) {
        return process->name == name && process->status != ProcessStatus::Playing;
    });
    if (found == processList.end())
        return false;
    processList.erase(found);
    return true;
}

int ProcessManager::UnregisterAll()
{
    const int count = Count();
    // The finish actions are not run. The status is reset as well because a running call may still
    // hold the process.
    for (const ProcessRef& process : processList)
        process->status = ProcessStatus::None;
    processList.clear();
    Unlock();
    return count;
}

bool ProcessManager::UnregisterAllUnlock()
{
    Log::Info("注销所有不锁住的进程...............");
    bool isAnyLocked = false;
    // Goes over a copy, because the lock check is outside code that may change the list.
    for (const ProcessRef& process : std::list(processList)) {
        if (process->IsLocked())
            isAnyLocked = true;
        else if (process->status != ProcessStatus::Playing)
            process->status = ProcessStatus::None;
    }
    if (isAnyLocked)
        Unlock();
    return isAnyLocked;
}

void ProcessManager::Clear()
{
    processEnd = true;
    pause = false;
    processPaused = false;
    processList.clear();
    currentProcessName.clear();
}

// --- Running

void ProcessManager::Update(float, float)
{
    if (!processPaused || pause)
        return;
    // Cleared before the run, since an action started by it may pause the queue and ask for
    // another run.
    processPaused = false;
    ExecuteProcess();
}

void ProcessManager::ExecuteProcess()
{
    if (pause) {
        // During a pause this can turn false but not true: a queue that empties meanwhile reports
        // its end with the next run after the pause.
        processEnd = processEnd && processList.empty();
        processPaused = true;
        return;
    }
    processEnd = processList.empty();
    if (processEnd)
        return;
    if (IsPlaying()) { // also behind a newcomer that is more important
        Log::Warning("Execute First Process is Playing");
        return;
    }
    // A reference of its own keeps the process alive if its start action takes it off the list.
    const ProcessRef head = processList.front();
    if (head->status == ProcessStatus::Wait)
        Start(head);
    else
        DropHead();
}

bool ProcessManager::IsPlaying() const
{
    return std::ranges::any_of(processList,
                               [](const ProcessRef& process) { return process->status == ProcessStatus::Playing; });
}

void ProcessManager::Start(const ProcessRef& process)
{
    currentProcessName = process->name;
    Log::Info("Start process {0}", process->name);
    process->status = ProcessStatus::Playing; // before it starts: it may end at once
    try {
        // The lock check stands inside the try too: if it or the start action throws a
        // std::exception, the process is ended and the queue goes on.
        Lock(process->IsLocked());
        if (process->start)
            process->start();
    } catch (const std::exception& error) {
        Log::Error("Error:ProcessName: {0} |Message:{1}", process->name, error.what());
        EndProcess(process->name);
    }
}

// One that was ended or withdrawn while it waited.
void ProcessManager::DropHead()
{
    const ProcessRef head = processList.front();
    processList.pop_front();
    if (head->status == ProcessStatus::End)
        Finish(head);
    else
        Log::Warning("Current process status is none");
    if (processList.empty())
        Unlock();
    currentProcessName.clear();
    // The next run comes 0.02 seconds later as a task, so a row of dropped entries is worked off
    // one by one without nested calls.
    ExecuteSoon();
}

void ProcessManager::ExecuteSoon()
{
    GameManager::Task().AddDelayTriggerTask(0.02f,
                                            [] { GameFrameworkEntry::GetModule<ProcessManager>().ExecuteProcess(); });
}

// --- Ending

bool ProcessManager::EndProcess(const std::string& name)
{
    // Whether the process plays decides what happens: a playing one is finished now, a waiting one
    // is marked End and finished later by DropHead. The result is true for both.
    const ProcessRef process = FindToEnd(name);
    if (!process)
        return false;
    Unlock();
    if (process->status == ProcessStatus::Playing) {
        // Off the list before its finish action runs, so that a run started from there does not
        // find it still playing.
        processList.remove(process);
        currentProcessName.clear();
        Finish(process);
        if (!IsPlaying()) // what follows may have been started by its end
            ExecuteProcess();
    } else if (process->status != ProcessStatus::End) {
        if (process->status == ProcessStatus::None)
            Log::Warning("try end process status is none");
        process->status = ProcessStatus::End;
    }
    return true;
}

void ProcessManager::Finish(const ProcessRef& process)
{
    Log::Info("End process {0}", process->name);
    process->status = ProcessStatus::None;
    try {
        if (process->finish)
            process->finish();
    } catch (const std::exception& error) {
        Log::Warning("End Process Exception:{0}", error.what());
    }
    // Asked after the finish action, which may have registered something new.
    if (processList.empty())
        Unlock();
}

// --- Asking

ProcessManager::ProcessRef ProcessManager::Find(const std::string& name) const
{
    const auto found =
        std::ranges::find_if(processList, [&name](const ProcessRef& process) { return process->name == name; });
    return found == processList.end() ? nullptr : *found;
}

// Of two with the same name the one that plays: nobody else ends it, and the queue would stand still for ever.
ProcessManager::ProcessRef ProcessManager::FindToEnd(const std::string& name) const
{
    const auto playing = std::ranges::find_if(processList, [&name](const ProcessRef& process) {
        return process->name == name && process->status == ProcessStatus::Playing;
    });
    return playing == processList.end() ? Find(name) : *playing;
}

ProcessInfo ProcessManager::GetProcessInfo(const std::string& name) const
{
    const ProcessRef process = name.empty() ? nullptr : Find(name);
    return process ? process->Info() : ProcessInfo();
}

ProcessInfo ProcessManager::GetLockProcessInfo() const
{
    // Waiting processes count too, so the answer need not be the one that plays.
    for (const ProcessRef& process : processList)
        if (const ProcessInfo info = process->Info(); info.isLock)
            return info;
    return {};
}

// --- Holding off taps

void ProcessManager::SetProcessCallBack(Action lockAction, Action unlockAction)
{
    lockActionByStartProcess = std::move(lockAction);
    unlockActionByEndProcess = std::move(unlockAction);
}

void ProcessManager::Lock(bool locks)
{
    // A process that does not lock also releases what an earlier one had locked.
    if (!locks)
        Unlock();
    else if (lockActionByStartProcess)
        lockActionByStartProcess();
}

void ProcessManager::Unlock()
{
    // A shown mask is hidden; one that exists but is not shown is left alone. The unlock action is
    // called when there is no mask, or no UI at all.
    const bool hasMask = GameManager::HasUI() && GameManager::UI().HasUIForm("GlobalMaskPanel");
    if (hasMask && GameManager::UI().IsShown("GlobalMaskPanel"))
        GameManager::UI().HideUIForm("GlobalMaskPanel");
    else if (!hasMask && unlockActionByEndProcess)
        unlockActionByEndProcess();
}
