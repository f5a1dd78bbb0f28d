#include "game/meta/shop/RemoveAdsMenu.h"

#include "game/data/PlayerDataComponent.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/shop/PurchaseComponent.h"

FORM(RemoveAdsMenu)
FORM(RemovePopupAdsMenu)

namespace {

// After an advertisement that came by itself, once a day.
bool IsOfferDue(ProcedureSkipType)
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    return !player.IsRemoveAds() && !player.TodayEverShowedNoAdsPanel() && player.ShowRemoveAdsMenuWhenBackToMap();
}

void ShowOffer()
{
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
    const std::string price = GameManager::Purchase().GetPrice(Product());
    buyButtonText->SetTerm(price.empty() ? "Shop.Buy" : price);
    buyButton->OnInit([this] { Buy(); });
    ShowBuying(false);
}

void RemoveAdsMenu::Buy()
{
    ShowBuying(true);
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
