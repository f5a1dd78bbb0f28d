#pragma once

#include "game/data/tables/ProductNameType.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/PopupMenuForm.h"

// Offers to end the advertisements that come by themselves. Who accepts is thanked, and whoever waits for this form
// waits for that one as well.
class RemoveAdsMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

protected:
    virtual ProductNameType Product() const { return ProductNameType::Remove_Ads_New_Pro; }

private:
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
