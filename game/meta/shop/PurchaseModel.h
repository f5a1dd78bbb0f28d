#pragma once

#include "game/data/models/BaseModel.h"

#include <string>
#include <vector>

struct PurchaseModelData {
    std::vector<std::string> GrantedPurchases; // the newest last

    FIELDS(PurchaseModelData, void, GrantedPurchases)
};

// Which purchases the player has got already. It is saved together with what they gave, so that one that the store
// delivers again gives nothing twice.
class PurchaseModel : public BaseModel<PurchaseModel, PurchaseModelData> {
public:
    bool IsGranted(const std::string& purchase) const;
    void RecordGranted(const std::string& purchase);

private:
    FIELDS(PurchaseModel, void)
};
