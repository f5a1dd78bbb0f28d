#pragma once

#include "game/data/tables/ProductNameType.h"
#include "game/meta/shop/packs/GiftPackSlot.h"

#include <string>
#include <vector>

// How far the player is with a pack of which one part is sold and the others come with it: bought or not, and which
// free parts were taken. It is kept under the name of the pack's menu.
class GiftPackPaidFreePersist {
public:
    GiftPackPaidFreePersist(const std::string& pack, size_t freeParts); // one or two

    bool HasPaid() const { return Get("Paid"); }
    void SetPaid(const PackCustomer& customer, const std::vector<ProductNameType>& rewards);
    PackCustomer PaidBy() const { return {Get("Tier"), Get("Card")}; }
    bool HasClaimed(size_t part) const { return Get("Free" + Slot(part)); }
    void SetClaimed(size_t part) { Set("Free" + Slot(part), 1); }
    std::vector<ProductNameType> Unclaimed() const; // paid for, and not taken yet
    void ResetRound();                              // it can be bought again

    static void Give(ProductNameType reward); // without cards when their season is over
    // The offer is over: whatever was not taken is given and shown. True when there is nothing left.
    static bool HandOut(const std::string& pack);

private:
    std::string Key(const std::string& suffix) const { return prefix + suffix; }
    std::string Slot(size_t part) const;
    bool Get(const std::string& suffix) const;
    void Set(const std::string& suffix, int value);

    std::string prefix;
    size_t freeParts;
};
