#pragma once

#include "game/framework/FormWidget.h"
#include "game/framework/language/LocalizedText.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "game/ui/Borrower.h"
#include "game/ui/widgets/DelayButton.h"

#include <optional>

// Buys a product for the price that it shows, and may say what the same things cost one by one. As long as the store
// has not told the prices there is only a word on it.
class CommonBuyButton : public Borrower, public FormWidget {
public:
    // "bought" is also called when it is paid for long after the player was told to wait, if the form is still open.
    void Init(ProductNameType product, Action bought, PurchaseComponent::NotBought notBought = nullptr,
              const PurchaseExtra& extra = {});
    // That of a product that is never bought. It says nothing as long as the new price is unknown.
    void ShowOldPrice(std::optional<ProductNameType> original);
    void Rest() override { UnSubscribes(); }

private:
    Ref<DelayButton> BuyBtn;
    Ref<LocalizedText> PriceText;
    Ref<SceneObject> PriceRoot; // of the old price
    Ref<Text> OriginalPriceText;
    bool hasPrice = false;

    FIELDS(CommonBuyButton, Borrower, BuyBtn, PriceText, PriceRoot, OriginalPriceText)
};
