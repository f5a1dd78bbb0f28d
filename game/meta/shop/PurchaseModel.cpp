/*
 * Keeps two records of purchases: a list of those given in full and a map of the parts handed out
 * for the rest.
 */
#include "game/meta/shop/PurchaseModel.h"

#include <algorithm>

MODEL(31, PurchaseModel)

bool PurchaseModel::IsGranted(const std::string& purchase) const
{
    return std::ranges::find(Data.GrantedPurchases, purchase) != Data.GrantedPurchases.end();
}

PurchaseParts PurchaseModel::PartsOf(const std::string& purchase) const
{
    const auto found = Data.GrantedParts.find(purchase);
    return found == Data.GrantedParts.end() ? PurchaseParts() : PurchaseParts(found->second);
}

void PurchaseModel::Record(const std::string& purchase, const PurchaseParts& parts)
{
    constexpr size_t Remembered = 500; // the store forgets them sooner
    std::vector<std::string>& known = Data.GrantedPurchases;
    // When the missing part of a purchase arrives, its entry leaves the map and its name joins the
    // list.
    if (parts.IsWhole()) {
        Data.GrantedParts.erase(purchase);
        known.push_back(purchase);
    } else {
        Data.GrantedParts[purchase] = parts.Given();
    }
    // The 501st name pushes out the one at the front, which is the oldest.
    if (known.size() > Remembered)
        known.erase(known.begin());
    SaveToLocal();
}
