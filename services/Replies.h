#pragma once

#include "engine/core/Current.h"

#include <functional>
#include <map>
#include <mutex>
#include <string>
#include <vector>

// How every service answers: later, on the game's thread, and exactly once. A device in flight mode hears of a failure
// from all of them; a test or a developer can make a single one fail, or keep it silent.
class Replies : public Current<Replies> {
public:
    enum class Mood { Well, Fails, Silent };
    using Reply = std::function<void(bool isWell)>;

    void SetMood(const std::string& service, Mood mood) { moods[service] = mood; }

    // From any thread.
    void Give(const std::string& service, Reply reply);
    void Call(std::function<void()> action); // on the game's thread, whatever the moods are
    void Update();                           // each frame

private:
    struct Waiting {
        std::string service;
        Reply reply;
    };
    std::mutex mutex;
    std::vector<Waiting> waiting;
    std::map<std::string, Mood> moods;
};
