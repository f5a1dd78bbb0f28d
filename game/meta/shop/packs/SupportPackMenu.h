#pragma once

#include "game/meta/shop/packs/CommonBuyButton.h"
#include "game/ui/PopupMenuForm.h"

// Before a hard level, for buyers who run low: plenty of the booster that they have least of.
class SupportPackMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShowInit() override;

private:
    void SetPanel();
    void SetReward();
    void Bought();

    Ref<Image> panelImage;
    Ref<LocalizedText> titleText;
    Ref<Image> propImage;
    Ref<Text> propCountText;
    Ref<Text> discountText;
    Ref<CommonBuyButton> buyButton;

    FIELDS(SupportPackMenu, PopupMenuForm, panelImage, titleText, propImage, propCountText, discountText, buyButton)
};
