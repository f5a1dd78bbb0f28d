#pragma once

#include "game/data/cloud/FirebaseServiceUtil.h"

// Progress in the cloud and on this device: where both have some, the player says which counts.
class CloudChoice {
public:
    static constexpr float LongestWait = 5; // seconds; then the next arrival on the map asks

    // Reads the cloud and offers the choice where there is one. Tells when it was read, or cannot be, and when the
    // player is done. Where there was nothing to ask, also whether this device's progress is kept there now.
    static void Offer(Action onRead = nullptr, Action onDone = nullptr,
                      FirebaseServiceUtil::Finish onUnasked = nullptr);
    static void UploadWithHint(); // everything, with a word on how it went
};
