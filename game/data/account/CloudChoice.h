#pragma once

#include "engine/core/Delegate.h"

// Progress in the cloud and on this device: where both have some, the player says which counts.
class CloudChoice {
public:
    static constexpr float LongestWait = 5; // seconds; then the next arrival on the map asks

    // Reads the cloud and offers the choice where there is one. Tells when it was read, or cannot be, and when the
    // player is done.
    static void Offer(Action onRead = nullptr, Action onDone = nullptr);
    static void UploadWithHint(); // everything, with a word on how it went
};
