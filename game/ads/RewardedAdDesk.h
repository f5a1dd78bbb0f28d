#pragma once

#include "game/ads/RewardedAd.h"
#include "game/framework/PerGame.h"

#include <vector>

// Keeps whoever asked for a rewarded ad until it is over, and whoever waits for one to be ready.
class RewardedAdDesk {
public:
    static RewardedAdDesk& Get() { return *instance; }

    void Expect(const std::string& tag, RewardedAd::Answer earned, RewardedAd::Answer notShown);
    void Earned(const std::string& tag); // the oldest request of that tag is answered
    void NotShown(const std::string& tag);
    void SetReady(bool isReady);

    Event<bool> ReadyChanged;

private:
    struct Request {
        std::string tag;
        RewardedAd::Answer earned;
        RewardedAd::Answer notShown;
    };
    void End(const std::string& tag, RewardedAd::Answer Request::*answer);

    std::vector<Request> requests;
    bool wasReady = false;
    static inline PerGame<RewardedAdDesk> instance;
};
