#pragma once

#include "game/events/merge/offers/MergeOfferBoxItem.h"
#include "game/ui/PopupMenuForm.h"

// Packs of boxes, each larger than the last and all at one price. They are bought one after the other.
class MergeOfferBoxMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override { ShowPanel(); }

private:
    void ShowPanel();
    void Buy(const DRMergeOffer& pack);
    void ShowBought();

    std::vector<Ref<MergeOfferBoxItem>> MergeOfferBoxItems;

    FIELDS(MergeOfferBoxMenu, PopupMenuForm, MergeOfferBoxItems)
};
