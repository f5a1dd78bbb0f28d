/*
 * Shows the store's price on a button and starts the purchase when it is pressed. Init comes
 * before ShowOldPrice, which reads the hasPrice set there, and may be called again to sell
 * something else.
 */
#include "game/meta/shop/packs/CommonBuyButton.h"

#include "engine/text/Text.h"
#include "game/framework/GameManager.h"
#include "game/meta/shop/PaidLaterEventArgs.h"

COMPONENT(CommonBuyButton)

void CommonBuyButton::Init(ProductNameType product, Action bought, PurchaseComponent::NotBought notBought,
                           const PurchaseExtra& extra)
{
    const std::string price = GameManager::Purchase().GetPrice(product);
    hasPrice = !price.empty();
    PriceText->SetTerm(hasPrice ? price : "Shop.Buy");
    PriceRoot->SetActive(false);
    BuyBtn->OnInit([=] { GameManager::Purchase().BuyProduct(product, bought, notBought, extra); });
    UnSubscribes(); // from what it sold before
    // The event carries whichever product was paid for late, so those that this button does not
    // sell are passed over.
    SubscribeEvent(PaidLaterEventArgs::EventId, [=](Object*, GameEventArgs& e) {
        if (static_cast<const PaidLaterEventArgs&>(e).Product == product)
            bought();
    });
}

void CommonBuyButton::ShowOldPrice(std::optional<ProductNameType> original)
{
    const std::string price = original && hasPrice ? GameManager::Purchase().GetPrice(*original) : "";
    PriceRoot->SetActive(!price.empty());
    OriginalPriceText->SetText(price);
}
