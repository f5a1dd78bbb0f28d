#pragma once

#include "game/ads/value/AdsLongTermEcpm.h"
#include "game/framework/PerGame.h"

#include <optional>

// Remembers what the last ads brought, in dollars for a thousand views, and tells all who reckon with it.
class AdsEcpmRecorder {
public:
    static void RecordAdsPrice(int64_t paidMicros, bool isRV, bool isNative,
                               std::optional<AdEcpmCategory> category = std::nullopt); // none: by the kind of ad
    static void FailRecordAdsPrice(bool isRV); // asks for less after a failed load, where that is switched on
    static float NormalizeToEcpm(float micros);
    static void Reset() { last = Last(); } // as if there had been none
    static float LastEcpm(bool isRV) { return isRV ? last->rvAdsPrice : last->interAdsPrice; }

private:
    struct Last {
        float rvAdsPrice = 20000; // more than any ad brings
        float interAdsPrice = 20000;
    };
    static std::optional<float> Remember(float micros, bool isRV, bool isNative);
    static inline PerGame<Last> last;
};
