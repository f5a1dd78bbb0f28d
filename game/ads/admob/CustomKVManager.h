#pragma once

#include "game/ads/admob/KVGroupInfo.h"
#include "game/framework/PerGame.h"

#include <array>
#include <vector>

// The price ladders: with each request for an ad one of their floors is named, so that only ads from that price on
// come. A search begins a little above what the last ad of the kind brought. The ladders can be changed from afar; they
// are read when they are first needed.
class CustomKVManager {
public:
    struct CustomKVGroup {
        float TargetEcpm = 0; // dollars for a thousand views
        std::string Key;      // empty where the place itself stands for the floor
        std::string Value;
        std::string AdsId;
    };
    using Ladder = std::vector<CustomKVGroup>; // the dearest first

    // What the last ads of each kind brought; -1: nothing yet.
    struct Ecpms {
        float InterstitialAdsEcpm = -1;
        float RewardedAdsEcpm = -1;
        float NativeInterstitialAdsEcpm = -1;
        float NativeRewardedAdsEcpm = -1;
    };
    static Ecpms& LastEcpms() { return *ecpms; }
    static float TargetInterstitialAdsEcpm();
    static float TargetRewardedAdsEcpm();
    static float TargetEcpm(bool isRV) { return isRV ? TargetRewardedAdsEcpm() : TargetInterstitialAdsEcpm(); }

    static const Ladder& SelectGroups(bool isRV, KvGroupSet set);
    static KVGroup GetCustomKVGroup(bool isRV, int indexOffset, KvGroupSet set); // so far below where a search begins
    static KVGroup GetCustomKVGroup(float ecpm, const Ladder& kvGroups, int indexOffset);
    static KVGroup GetCustomKVGroupByIndex(bool isRV, int index, KvGroupSet set);
    static int LocateLoadEcpmIndex(bool isRV, double loadEcpmUsd, KvGroupSet set); // the ladder's length: below all
    static KVGroup GetCustomKVGroupByLoadEcpm(bool isRV, double loadEcpmUsd, KvGroupSet set);
    static void SetGroups(bool isRV, KvGroupSet set, Ladder ladder) // in place of what would be read
    {
        (*ladders)[static_cast<size_t>(set) * 2 + (isRV ? 1 : 0)] = std::move(ladder);
    }
    static void Reset(); // as if nothing had been read or earned

private:
    static KVGroup At(const Ladder& ladder, int index);
    static int ForwardShift();

    static inline PerGame<Ecpms> ecpms;
    static inline PerGame<std::array<std::optional<Ladder>, 8>> ladders;
};
