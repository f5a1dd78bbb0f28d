#pragma once

#include "engine/core/Geometry.h"
#include "engine/core/Value.h"
#include "game/framework/events/PooledEvent.h"

#include <stdexcept>
#include <string>

class ICoinFlyReceiver;
class ILifeFlyReceiver;

// The events that features send each other, besides the many small ones of CommonEventArgs.
//
//     GameManager::Event().Fire(this, CoinNumChangeEventArgs::Create(-price, nullptr));
//     GameManager::Event().Subscribe(CoinNumChangeEventArgs::EventId, {this, &CoinBarManager::OnCoinNumChange});

struct ChangeDecorationArea {
    int NewAreaID = 0;
};
using ChangeDecorationAreaEventArgs = PooledEvent<ChangeDecorationArea>;

// The receivers are here to be compared with: they may be gone when the event arrives.
struct CoinNumChange {
    int ChangeNum = 0;
    const ICoinFlyReceiver* CoinFlyReceiver = nullptr;
};
using CoinNumChangeEventArgs = PooledEvent<CoinNumChange>;

struct LifeNumChange {
    int ChangeNum = 0;
    const ILifeFlyReceiver* LifeFlyReceiver = nullptr;
};
using LifeNumChangeEventArgs = PooledEvent<LifeNumChange>;

struct StarNumRefresh {};
using StarNumRefreshEventArgs = PooledEvent<StarNumRefresh>;

struct FeatureUnlock {
    std::string UnlockKey;

    FeatureUnlock() = default;
    explicit FeatureUnlock(std::string key) : UnlockKey(std::move(key))
    {
        if (UnlockKey.empty())
            throw std::invalid_argument("unlockKey cannot be null or empty");
    }
};
using FeatureUnlockEventArgs = PooledEvent<FeatureUnlock>;

struct PlinketDestroy {
    Vec3 DestroyPosition; // where in the world the match was
};
using PlinketDestroyEventArgs = PooledEvent<PlinketDestroy>;

struct TurntableAdsStateChanged {};
using TurntableAdsStateChangedEventArgs = PooledEvent<TurntableAdsStateChanged>;

struct InterstitialAdLoadComplete {};
using InterstitialAdLoadCompleteEventArgs = PooledEvent<InterstitialAdLoadComplete>;

struct InterstitialAdClose {
    bool ShowSuccess = false;
};
using InterstitialAdCloseEventArgs = PooledEvent<InterstitialAdClose>;

struct RewardAdLoadComplete {};
using RewardAdLoadCompleteEventArgs = PooledEvent<RewardAdLoadComplete>;

// Whoever asked for the advertisement is rewarded, even when the network says that it was not seen to its end.
struct RewardAdEarnedReward {
    static constexpr bool EarnedReward = true;
    Value UserData; // the tag that was given when asking, by which a screen knows its own

    RewardAdEarnedReward() = default;
    RewardAdEarnedReward(bool, Value userData) : UserData(std::move(userData)) {}
};
using RewardAdEarnedRewardEventArgs = PooledEvent<RewardAdEarnedReward>;
