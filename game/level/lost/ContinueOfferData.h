#pragma once

#include "engine/core/Object.h"

#include <functional>

// What the offer to go on with a lost level must know. The player's answer comes as a common event:
// WatchAdsToAddThreeBack or UseCoinToAddThreeBack.
struct ContinueOfferData {
    int needCoin = 0;
    bool isHaveAdsContinue = false;       // the level went on for an advertisement already
    std::function<void()> watchAdsAction; // notes that it does so now
};
