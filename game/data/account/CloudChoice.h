#pragma once

#include "engine/core/Delegate.h"

// Progress in the cloud and on this device: where both have some, the player says which counts.
class CloudChoice {
public:
    // Reads the cloud and offers the choice where there is one. Then calls back, also when the cloud could not be read.
    static void Offer(Action onRead = nullptr);
    static void UploadWithHint(); // everything, with a word on how it went
};
