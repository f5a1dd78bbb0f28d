#pragma once

#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/meta/shop/packs/GiftPackMenuBase.h"
#include "game/meta/shop/packs/GiftPackPaidFreePersist.h"

// A pack of which one part is sold, and one or two more come with it. Who has bought it may take them at any time; what
// is left when the offer ends is handed out by its entrance.
class GiftPackMenu_OnePlus : public GiftPackMenuBase {
public:
    void OnInit(const Value& userData) override;

protected:
    void BindLayout() override;
    void OnBuySuccess() override;

private:
    GiftPackPaidFreePersist Persist() const { return {UIFormName(), freeSlots.size()}; }
    void BindPaid(const PackCustomer& customer);
    void RefreshClaimState();
    void OnPaidLater(const PaidLaterEventArgs& e);
    void ClaimFree(size_t part);

    std::vector<GiftPackFreeSlot*> freeSlots;
    bool isOnlyOnce = false; // the offer is over for whoever has taken all of it

    FIELDS(GiftPackMenu_OnePlus, GiftPackMenuBase, isOnlyOnce)
};
