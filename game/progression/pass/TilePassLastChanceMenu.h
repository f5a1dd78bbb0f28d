#pragma once

#include "game/framework/language/LocalizedText.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/ui/PopupMenuForm.h"

// The season is over, and the player has no ticket: the last chance to get everything on the golden side. Whoever
// declines is asked once more.
class TilePassLastChanceMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override; // all pictures are there
    void OnClose() override;
    void Leave();

private:
    void FitTo(int prizes); // all of them are to be seen
    void OnBuyButtonClicked();
    void OnPaidLater(const PaidLaterEventArgs& e);
    void Bought();

    Ref<DelayButton> buyButton;
    Ref<LocalizedText> priceText;
    Ref<SceneObject> content;

    FIELDS(TilePassLastChanceMenu, PopupMenuForm, buyButton, priceText, content)
};
