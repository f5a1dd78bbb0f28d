#pragma once

#include "game/ads/AdsEvent.h"

#include <list>
#include <mutex>

// What an ad unit or manager is going to do, one thing a frame. Networks add to it from any thread, which is how their
// news reaches the game's.
class AdsEventQueue {
public:
    ~AdsEventQueue() { Clear(); }

    void Add(Action action, float delayTime = 0);
    void Clear();

    // How a unit goes through it: looks at the first, and sends it to the end unless it is due. So delays count looks.
    void LookAtNext();
    // How a manager does: only the first counts down, in seconds, so that delays add up.
    void CountDownFirst(float seconds);

private:
    std::mutex mutex;
    std::list<AdsEvent*> events; // one that waits changes its place without an allocation
};
