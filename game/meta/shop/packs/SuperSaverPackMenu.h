#pragma once

#include "game/meta/shop/packs/CommonBuyButton.h"
#include "game/ui/PopupMenuForm.h"

class PackGoods;

// After each fiftieth level: worth far more than it costs. Who took the small one the last time is offered the large
// one.
class SuperSaverPackMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;
    void OnClose() override;

private:
    void Bought();

    Ref<PackGoods> lowerProduct;
    Ref<PackGoods> higherProduct;
    Ref<CommonBuyButton> buyButton;
    Ref<Text> discount;
    Ref<LocalizedText> titleText;

    FIELDS(SuperSaverPackMenu, PopupMenuForm, lowerProduct, higherProduct, buyButton, discount, titleText)
};
