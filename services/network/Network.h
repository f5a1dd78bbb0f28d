#pragma once

#include "engine/core/Current.h"

#include <atomic>
#include <condition_variable>
#include <mutex>
#include <string>
#include <thread>

// Whether the player's device reaches the world outside. Every service asks this before it answers, be it ads, the
// shop or an account: those that are built into the game need no network of the machine's own, but they keep silent on
// a device in flight mode, such as ./play --offline makes. Where a real server is in use and nobody answers there, the
// device counts as offline until somebody does.
class Network : public Current<Network> {
public:
    Network() = default;
    ~Network();

    static bool IsOnline();
    static bool IsInFlightMode();

    void UseServer(const std::string& address); // where to look whether the line is back
    void Report(bool hasAnswered);              // what became of a request to it

private:
    void WaitForAnswer();

    std::atomic<bool> isSilent = false;
    std::atomic<bool> isEnding = false;
    std::mutex mutex;
    std::condition_variable wakes;
    std::string server;
    bool isNew = false; // the server: look at once
    std::thread watcher;
};
