#include "game/rewards/daily/DaliyWatchAdsPrefabNew.h"

#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/AnviloUtility.h"

COMPONENT(DaliyWatchAdsPrefabNew)

void DaliyWatchAdsPrefabNew::Offer(TotalItemType itemType, std::function<void(TotalItemType)> itemAction)
{
    Offer({.iconAddress = ToText(itemType),
           .reward = [itemType, itemAction = std::move(itemAction)] { itemAction(itemType); }});
}

void DaliyWatchAdsPrefabNew::Offer(Opening newOffer)
{
    offer = std::move(newOffer);
    RefreshModeVisuals();
    if (std::exchange(isShown, true))
        return;
    Analytics::Record(offer.isFreeEntry ? "Level_Time_Limited_Tool_Free_Show" : "Level_Time_Limited_Tool_ADs_Show");
    if (!offer.isFreeEntry)
        Analytics::Record("Ads_For_Props_Show");
    ProImage->SetSprite(offer.iconAddress);
    DaliyDelay_Btn->OnInit([this] { Click(); });
    SetActive(true);
    passing = Start(PassBy());
    RewardedAd::Watch({this, &DaliyWatchAdsPrefabNew::RewardLoad});
}

void DaliyWatchAdsPrefabNew::RefreshModeVisuals()
{
    FreeRoot->SetActive(offer.isFreeEntry);
    AdsRoot->SetActive(!offer.isFreeEntry);
}

Vec3 DaliyWatchAdsPrefabNew::Outside() const
{
    constexpr float Distance = 500;
    return {IsLeft ? -Distance : Distance, 0, 0};
}

Routine DaliyWatchAdsPrefabNew::PassBy()
{
    constexpr float Slide = 0.4f, Stay = 10;
    Slider->KillTweens();
    Slider->SetFill(1);
    SetLocalPosition(Outside());
    co_await LocalMoveTo({}, Slide).Ease(Ease::InSine);
    if (offer.keepVisibleUntilClick)
        co_return;
    co_await Slider->FillTo(0, Stay).Ease(Ease::Linear);
    co_await LocalMoveTo(Outside(), Slide).Ease(Ease::InSine);
    Withdraw();
}

void DaliyWatchAdsPrefabNew::Click()
{
    passing.Stop();
    Slider->KillTweens();
    if (offer.isFreeEntry) {
        Analytics::Record("Level_Time_Limited_Tool_Free_Click");
        return InvokeRewardAction();
    }
    GameManager::PlayerData().CountPropsAd();
    Analytics::Record("Ads_For_Props", {{"Level", GameManager::PlayerData().NowLevel()}});
    RewardedAd::Ask(offer.rewardUserData,
                    WhileAlive(this,
                               [this] {
                                   Analytics::Record("Level_Time_Limited_Tool_ADs_Watch");
                                   Analytics::Record("Ads_For_Props_Watch");
                                   InvokeRewardAction();
                               }),
                    WhileAlive(this, [this] { Withdraw(); }));
}

void DaliyWatchAdsPrefabNew::InvokeRewardAction()
{
    const Action reward = std::exchange(offer.reward, nullptr);
    Withdraw();
    AnviloUtility::InvokeSafely(reward);
}

void DaliyWatchAdsPrefabNew::RewardLoad(bool isReady)
{
    if (!isReady && !offer.isFreeEntry && passing.IsRunning())
        Withdraw();
}

void DaliyWatchAdsPrefabNew::Withdraw()
{
    RewardedAd::Unwatch({this, &DaliyWatchAdsPrefabNew::RewardLoad});
    isShown = false;
    SetActive(false);
}

void DaliyWatchAdsPrefabNew::WhenDestroyed()
{
    RewardedAd::Unwatch({this, &DaliyWatchAdsPrefabNew::RewardLoad});
}
