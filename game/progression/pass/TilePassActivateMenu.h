#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/meta/shop/IPurchaseManager.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/ui/PopupMenuForm.h"

// Sells the two tickets of the pass. Who has the golden one gets the other for less.
class TilePassActivateMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnClose() override;

private:
    void OnVIPButtonClicked();
    void OnSuperVIPButtonClicked();
    void Buy(ProductNameType ticket);
    void OnPaidLater(const PaidLaterEventArgs& e);
    void Bought();

    Ref<SceneObject> Golden;
    Ref<SceneObject> Star; // mostly fuel
    Ref<DelayButton> vipButton;
    Ref<DelayButton> superVIPButton;
    Ref<LocalizedText> vipPrice;
    Ref<LocalizedText> superVIPPrice;
    Ref<SceneObject> black; // over the ticket that the player has
    Ref<SceneObject> superCoin;
    Ref<SceneObject> superGasoline;

    FIELDS(TilePassActivateMenu, PopupMenuForm, Golden, Star, vipButton, superVIPButton, vipPrice, superVIPPrice, black,
           superCoin, superGasoline)
};
