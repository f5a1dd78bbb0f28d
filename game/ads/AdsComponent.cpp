#include "game/ads/AdsComponent.h"

#include "engine/render/Canvas.h"
#include "engine/scene/Layout.h"
#include "engine/scene/Scene.h"
#include "game/ads/RewardedAdDesk.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/GameManager.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "services/ads/AdScreen.h"
#include "services/network/Network.h"

COMPONENT(AdsComponent)

void AdsComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    GameManager::Event().Subscribe(RewardAdEarnedRewardEventArgs::EventId, [](Object*, GameEventArgs& e) {
        const Value& tag = static_cast<RewardAdEarnedRewardEventArgs&>(e).UserData;
        if (tag)
            RewardedAdDesk::Get().Earned(tag.As<std::string>());
    });
}

void AdsComponent::EachFrame()
{
    RewardedAdDesk::Get().SetReady(CheckRewardedAdIsLoaded());
}

bool AdsComponent::CheckRewardedAdIsLoaded() const
{
    constexpr long UsualLimit = 99;
    return Network::IsOnline() &&
           GameManager::PlayerData().TodayWatchRewardedAdTime() < RemoteConfig::Long("RV_Times_Total", UsualLimit);
}

bool AdsComponent::ShowRewardedAd(const std::string& rewardType)
{
    if (!CheckRewardedAdIsLoaded())
        return false;
    GameManager::PlayerData().CountRewardedAd();
    AdScreen::Show(AdScreen::RewardedSeconds, WhileAlive(this, [this, rewardType] { Earn(rewardType); }));
    return true;
}

bool AdsComponent::IsRemovePopupAds() const
{
    return GameManager::PlayerData().IsRemoveAds();
}

void AdsComponent::SetIsRemovePopupAds(bool is)
{
    GameManager::PlayerData().SetIsRemoveAds(is);
}

void AdsComponent::Earn(const std::string& rewardType)
{
    GameManager::Event().Fire(this, RewardAdEarnedRewardEventArgs::Create(true, rewardType));
}
