#include "game/meta/shop/RemoveAdsEntrance.h"

#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/ui/GameUIComponent.h"

FORM(RemoveAdsEntrance)

void RemoveAdsEntrance::OnInit(const Value& userData)
{
    SubscribeEvent(&RemoveAdsEntrance::OnCommonEvent);
    RemoveAds_btn->OnInit([this] { Buy(); });
    Refresh();
}

void RemoveAdsEntrance::OnCommonEvent(const CommonEventArgs& e)
{
    if (e.Type == CommonEventType::IsRemovePopupAds)
        Refresh();
}

void RemoveAdsEntrance::Refresh()
{
    const DateTime end = AdsModel::Instance().EndDateTime();
    const bool isOffered = !GameManager::Ads().IsRemovePopupAds() && end > DateTime::Now();
    SetActive(isOffered);
    if (!isOffered)
        return;
    CountdownTimer->OnReset();
    CountdownTimer->StartCountdown(end);
    CountdownTimer->AddCountdownOver(WhileAlive(this, [this](::CountdownTimer&) { Refresh(); }));
    ShowButton();
}

void RemoveAdsEntrance::ShowButton()
{
    constexpr int LastLevelWithout = 10;
    const bool isOffered =
        !GameManager::Ads().IsRemovePopupAds() && GameManager::PlayerData().NowLevel() > LastLevelWithout;
    RemoveAds_btn->SetActive(isOffered);
    CountdownTimer->SetActive(isOffered); // which would tell nobody anything alone
}

void RemoveAdsEntrance::Buy()
{
    RemoveAds_btn->SetActive(false);
    GameManager::Purchase().BuyProduct(
        ProductNameType::Remove_Ads_New_Pro, [] { GameManager::UI().ShowUIForm("RemovePopupAdsBuySuccessMenu"); },
        WhileAlive(this, [this](PurchaseFailureReason) { ShowButton(); }));
}
