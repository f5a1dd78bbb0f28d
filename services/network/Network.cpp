/*
 * Decides whether the device counts as online. Report marks the server as silent and starts a
 * thread that knocks, with pauses of five seconds, until somebody answers.
 */
#include "services/network/Network.h"

#include "engine/core/Log.h"
#include "engine/device/Device.h"
#include "services/network/Request.h"

#include <utility>

Network::~Network()
{
    {
        std::lock_guard lock(mutex);
        // Set under the mutex, or the watcher could check it just before, miss the wake-up and
        // sleep on.
        isEnding = true;
    }
    wakes.notify_all();
    if (watcher.joinable())
        watcher.join();
}

bool Network::IsInFlightMode()
{
    return Device::Exists() && Device::Get().facts.reachability == Reachability::None;
}

bool Network::IsOnline()
{
    return !IsInFlightMode() && !(Exists() && Get().isSilent);
}

void Network::UseServer(const std::string& address)
{
    {
        std::lock_guard lock(mutex);
        isNew = std::exchange(server, address) != address;
    }
    wakes.notify_all();
}

void Network::Report(bool hasAnswered)
{
    {
        std::lock_guard lock(mutex);
        // Only the step from answering to silent goes on, so a silence is logged once and one
        // watcher serves them all.
        if (isSilent.exchange(!hasAnswered) || hasAnswered)
            return;
    }
    LogWarning("Nobody answers at " + server + ": the device counts as offline until somebody does.");
    if (!watcher.joinable())
        watcher = std::thread([this] { WaitForAnswer(); });
    wakes.notify_all();
}

void Network::WaitForAnswer()
{
    constexpr std::chrono::seconds Pause(5);
    std::unique_lock lock(mutex);
    while (!isEnding) {
        wakes.wait(lock, [this] { return isEnding || isSilent; });
        wakes.wait_for(lock, Pause, [this] { return isEnding || std::exchange(isNew, false); });
        const std::string address = server;
        // A knock can take long, and with the mutex held Report and UseServer would have to wait
        // for it.
        lock.unlock();
        if (!isEnding && isSilent && !Request(address, isEnding).Knock().isLineDead)
            isSilent = false;
        lock.lock();
    }
}
