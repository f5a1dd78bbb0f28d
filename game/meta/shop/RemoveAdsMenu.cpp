/*
 * Sells the end of popup ads in a form, and schedules that form for the player's return to the
 * map. IsOfferDue and ShowOffer form the arrival step, which reads and then changes flags kept
 * with the player's data. In the form, Buy greys the button and asks the store; success goes to
 * Bought, failure makes the button usable again. A payment that arrives later reaches Bought
 * through an event instead.
 */
#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/ProductNameType.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/ui/PopupMenuForm.h"

// Offers to end the advertisements that come by themselves. Who accepts is thanked, and whoever waits for this form
// waits for that one as well.
class RemoveAdsMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

protected:
    // The price on the button and the purchase itself both ask this, so a variant that overrides
    // it can't show one product and buy another.
    virtual ProductNameType Product() const { return ProductNameType::Remove_Ads_New_Pro; }

private:
    void OnPaidLater(const PaidLaterEventArgs&) { Bought(); } // whatever it was, it ends the ads
    void Buy();
    void Bought();
    void ShowBuying(bool isBuying);

    Ref<DelayButton> buyButton;
    Ref<LocalizedText> buyButtonText;

    FIELDS(RemoveAdsMenu, PopupMenuForm, buyButton, buyButtonText)
};

// The same at another time, for less.
class RemovePopupAdsMenu : public RemoveAdsMenu {
protected:
    ProductNameType Product() const override { return ProductNameType::Remove_ads_discount; }

    FIELDS(RemovePopupAdsMenu, RemoveAdsMenu)
};
FORM(RemoveAdsMenu)
FORM(RemovePopupAdsMenu)

namespace {

// After an advertisement that came by itself, once a day.
bool IsOfferDue(ProcedureSkipType)
{
    // All three must hold: ads not removed, no offer shown today, and the flag set that asks for
    // this menu.
    const PlayerDataComponent& player = GameManager::PlayerData();
    return !player.IsRemoveAds() && !player.TodayEverShowedNoAdsPanel() && player.ShowRemoveAdsMenuWhenBackToMap();
}

void ShowOffer()
{
    // The flags change in the callback that receives the form, not here, so merely asking for it
    // doesn't use up the day's offer.
    GameManager::Process().ShowUIForm(ProcessType::ShowRemoveAdsMenuWhenBackToMap, "RemoveAdsMenu", {}, [](UIForm&) {
        PlayerDataComponent& player = GameManager::PlayerData();
        player.SetTodayEverShowedNoAdsPanel(true);
        player.SetLifeTimeEverShowedNoAdsPanel(true);
        player.SetShowRemoveAdsMenuWhenBackToMap(false);
    });
}

ARRIVAL_STEP(ShowRemoveAdsMenuWhenBackToMap, .play = ShowOffer, .isDue = IsOfferDue, .rank = 14, .group = "RemoveAds",
             .turn = 11)

} // namespace

void RemoveAdsMenu::OnInit(const Value& userData)
{
    SubscribeEvent(&RemoveAdsMenu::OnPaidLater);
    const std::string price = GameManager::Purchase().GetPrice(Product());
    // Without a price from the store the button falls back to the general term for buying.
    buyButtonText->SetTerm(price.empty() ? "Shop.Buy" : price);
    buyButton->OnInit([this] { Buy(); });
    ShowBuying(false);
}

void RemoveAdsMenu::Buy()
{
    // This has to come before BuyProduct: if the failure came back during that call, greying the
    // button afterwards would leave it blocked.
    ShowBuying(true);
    // The answer may come after the form is gone, so both actions are tied to its life.
    GameManager::Purchase().BuyProduct(Product(), WhileAlive(this, [this] { Bought(); }),
                                       WhileAlive(this, [this](PurchaseFailureReason) { ShowBuying(false); }));
}

void RemoveAdsMenu::Bought()
{
    GoOnTo("RemovePopupAdsBuySuccessMenu");
}

void RemoveAdsMenu::ShowBuying(bool isBuying)
{
    buyButton->SetInteractable(!isBuying);
    buyButton->FindBelow("Face")->Get<Image>()->SetSprite(isBuying ? "Kit[btn_stone_l]" : "Kit[btn_leaf_l]");
    buyButtonText->SetMaterialPreset(isBuying ? MaterialPresetName::Btn_Grey : MaterialPresetName::Btn_Green);
}
