#pragma once

#include "engine/core/Delegate.h"

#include <string>

// The one way to offer an ad for a reward.
//
//     RewardedAd::Watch({this, &MergeGetBoxMenu::RefreshAdsButton});    // it takes a bool: now and at each change
//     RewardedAd::Ask(this, "DoubleGiftReward", &GiftRewardPanel::Double, &GiftRewardPanel::NotShown);
//     RewardedAd::Ask("DoubleGiftReward", WhileAlive(this, [this] { Double(); }));
//
// The tag tells the analytics and other listeners what the ad was for. Exactly one of the two answers is called, once
// and never before Ask returns: the first when the reward is earned, the second when no ad was shown. Without a second
// one the player is told so. Nobody is called whose owner has gone.
class RewardedAd {
public:
    using Answer = Delegate<void()>;
    using Watcher = Delegate<void(bool isReady)>;

    static void Ask(const std::string& tag, Answer earned, Answer notShown = SayNotYet);
    template <class Owner, class Class>
    static void Ask(Owner* owner, const std::string& tag, void (Class::*earned)(), void (Class::*notShown)())
    {
        Ask(tag, {owner, earned}, {owner, notShown});
    }
    static void SayNotYet();

    static bool IsReady();              // one can be shown at once
    static void Watch(Watcher watcher); // who watches again, such as a form that is shown again, still counts once
    static void Unwatch(const Watcher& watcher);
};
