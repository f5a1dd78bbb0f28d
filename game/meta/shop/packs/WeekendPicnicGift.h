#pragma once

#include "game/meta/shop/packs/GiftPackEntranceBase.h"
#include "game/meta/shop/packs/GiftPackMenuBase.h"
#include "game/meta/shop/packs/PackGoods.h"

// There from Friday afternoon until Monday begins.
class WeekendPicnicGiftEntrance : public GiftPackEntranceBase {
protected:
    Window FindWindow(DateTime now) const override;

    FIELDS(WeekendPicnicGiftEntrance, GiftPackEntranceBase)
};

// One pack in three sizes: with each that is bought the next one is larger, up to the third.
class WeekendPicnicGiftMenu : public GiftPackMenuBase {
protected:
    void BindLayout() override;
    void OnBuySuccess() override;

private:
    static int Index(); // of the size on offer

    std::vector<ProductNameType> ProductNameTypes;
    std::vector<std::string> OffTextList;
    Ref<::CommonBuyButton> BuyButtons;
    Ref<PackGoods> Goods;
    Ref<Text> OffText;

    FIELDS(WeekendPicnicGiftMenu, GiftPackMenuBase, ProductNameTypes, OffTextList, BuyButtons, Goods, OffText)
};
