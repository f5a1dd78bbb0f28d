#include "game/meta/shop/PurchaseModel.h"

#include <algorithm>

MODEL(31, PurchaseModel)

bool PurchaseModel::IsGranted(const std::string& purchase) const
{
    return std::ranges::find(Data.GrantedPurchases, purchase) != Data.GrantedPurchases.end();
}

void PurchaseModel::RecordGranted(const std::string& purchase)
{
    constexpr size_t Remembered = 500; // the store forgets them sooner
    std::vector<std::string>& known = Data.GrantedPurchases;
    known.push_back(purchase);
    if (known.size() > Remembered)
        known.erase(known.begin());
    SaveToLocal();
}
