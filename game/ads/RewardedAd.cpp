/*
 * Starts a rewarded ad and leaves both answers with RewardedAdDesk, which calls one of them when
 * the outcome comes in. Watchers hang on the same desk's ReadyChanged.
 */
#include "game/ads/RewardedAd.h"

#include "game/ads/AdsComponent.h"
#include "game/ads/RewardedAdDesk.h"
#include "game/framework/GameManager.h"
#include "game/ui/UIExtension.h"
#include "services/Replies.h"

void RewardedAd::Ask(const std::string& tag, Answer earned, Answer notShown)
{
    // If no ad starts, the answer goes through Replies, as calling it here would answer before Ask
    // returns.
    if (GameManager::HasAds() && GameManager::Ads().ShowRewardedAd(tag))
        RewardedAdDesk::Get().Expect(tag, std::move(earned), std::move(notShown));
    else
        Replies::Get().Call([notShown = std::move(notShown)] { notShown(); });
}

void RewardedAd::SayNotYet()
{
    UIExtension::ShowWeakHint("Common.Ad is still loading...");
}

bool RewardedAd::IsReady()
{
    return GameManager::HasAds() && GameManager::Ads().CheckRewardedAdIsLoaded();
}

void RewardedAd::Watch(Watcher watcher)
{
    // Removed first, so that a repeated watcher is not called twice per change.
    Unwatch(watcher);
    RewardedAdDesk::Get().ReadyChanged.Add(watcher);
    watcher(IsReady());
}

void RewardedAd::Unwatch(const Watcher& watcher)
{
    RewardedAdDesk::Get().ReadyChanged.Remove(watcher);
}
