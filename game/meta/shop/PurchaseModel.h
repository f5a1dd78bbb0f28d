#pragma once

#include "game/data/models/BaseModel.h"
#include "game/meta/shop/PurchaseParts.h"

#include <map>
#include <string>
#include <vector>

struct PurchaseModelData {
    std::vector<std::string> GrantedPurchases;                    // the newest last
    std::map<std::string, std::vector<std::string>> GrantedParts; // of those that still lack some

    FIELDS(PurchaseModelData, void, GrantedPurchases, GrantedParts)
};

// Which purchases the player has got already. It is saved together with what they gave, so that one that the store
// delivers again gives nothing twice.
class PurchaseModel : public BaseModel<PurchaseModel, PurchaseModelData> {
public:
    bool IsGranted(const std::string& purchase) const;
    PurchaseParts PartsOf(const std::string& purchase) const;
    void Record(const std::string& purchase, const PurchaseParts& parts);

private:
    FIELDS(PurchaseModel, void)
};
