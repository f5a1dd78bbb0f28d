#pragma once

#include "game/framework/PerGame.h"

#include <optional>
#include <string>
#include <vector>

// Groups of places for ads, each for a span of prices: whoever asks gets the group that suits what the last ad brought.
// Switched on from afar or by a developer; until then there are none.
class FirebaseAdsJsonUtil {
public:
    struct AdsGroup {
        float From = 0; // dollars for a thousand views
        float To = 0;   // and below that
        std::string Key, Value;
        std::string AdsId;
    };

    static std::vector<std::string> GetAdsId(bool isRV);
    static std::string GetNewAdsId(bool isRV); // empty: none
    static std::pair<std::string, std::string> GetAdsKeyValue(bool isRV);
    static void RecordAdsPrice(int64_t adsPrice, bool isRV, bool isNative);
    static void FailRecordAdsPrice(bool isRV);

    static bool IsOpenFirebaseAdsIds();
    static bool IsOpenFailAdsPriceChange();
    static bool IsDebugger();
    static void SetIsDebugger(bool is); // from the next start on

private:
    static const std::vector<AdsGroup>& Groups(bool isRV); // empty while it is off
    static const AdsGroup* Find(bool isRV);
};
