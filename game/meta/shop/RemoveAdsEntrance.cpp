/*
 * Keeps a map entrance in step with the end of its offer and with whether popup ads are already
 * gone. Refresh decides whether the entrance shows at all and starts its countdown, then
 * ShowButton adds the condition on the level. Opening, resuming, the event about ads and the end
 * of the countdown lead back to Refresh, which works everything out afresh.
 */
#include "game/ads/AdsComponent.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/meta/map/entrances/MapEntrance.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/widgets/CountdownTimer.h"
#include "game/ui/widgets/DelayButton.h"

// On the map in a new player's first days, from level 11 on: the button that ends popup ads, and how long it is
// offered.
class RemoveAdsEntrance : public MapEntrance {
public:
    void OnInit(const Value& userData) override;
    void OnResume() override { Refresh(); }
    void SetInteractable(bool interactable) override { RemoveAds_btn->SetInteractable(interactable); }

private:
    void Refresh();
    void ShowButton();
    void Buy();
    void OnCommonEvent(const CommonEventArgs& e);

    Ref<::CountdownTimer> CountdownTimer;
    Ref<DelayButton> RemoveAds_btn;

    FIELDS(RemoveAdsEntrance, MapEntrance, CountdownTimer, RemoveAds_btn)
};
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
    // Refresh can come while a countdown is still running, so the timer is reset before it starts
    // towards the end date again.
    CountdownTimer->OnReset();
    CountdownTimer->StartCountdown(end);
    // By then the end date is no longer ahead, so this Refresh hides the entrance.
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
    if (GameManager::Ads().IsRemovePopupAds()) // an earlier purchase has been found meanwhile
        return Refresh();
    // Hidden before the store is asked, so that a failure reported at once still brings the button
    // back through ShowButton. The success action uses nothing of this entrance and so needs no
    // WhileAlive.
    RemoveAds_btn->SetActive(false);
    GameManager::Purchase().BuyProduct(
        ProductNameType::Remove_Ads_New_Pro, [] { GameManager::UI().ShowUIForm("RemovePopupAdsBuySuccessMenu"); },
        WhileAlive(this, [this](PurchaseFailureReason) { ShowButton(); }));
}
