#pragma once

#include "game/meta/shop/packs/CommonBuyButton.h"
#include "game/ui/PopupMenuForm.h"

// Two boxes of hammers, and coins with them.
class ChristmasSmallTownHammerPackMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;

private:
    void Bought();

    std::vector<Ref<SceneObject>> Packs;
    std::vector<Ref<CommonBuyButton>> BuyButtons; // below them

    FIELDS(ChristmasSmallTownHammerPackMenu, PopupMenuForm, Packs, BuyButtons)
};
