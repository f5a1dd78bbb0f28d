#pragma once

#include "engine/core/Current.h"
#include "engine/core/Enums.h"
#include "services/store/PurchaseFailureReason.h"

#include <functional>
#include <string>
#include <vector>

ENUM(StoreProductType, Consumable = 0, NonConsumable, Subscription)

struct StoreProduct {
    std::string id; // in the store
    StoreProductType type = StoreProductType::Consumable;
    std::string title; // a term
    double price = 0;  // as this store asks for it
    std::string currency;
};

// Something that was paid for.
struct StorePurchase {
    std::string id; // the same each time it is delivered
    std::string product;
    std::string note; // what whoever bought it gave along
};

// Where real money is spent. A store delivers what was paid for late, after a restart, or twice: until it hears that
// the buyer has it for good.
class Store : public Current<Store> {
public:
    // All of it comes later, on the game's thread.
    struct Customer {
        std::function<void(const StorePurchase& purchase)> delivered;
        std::function<void(const std::string& product, PurchaseFailureReason reason)> notBought;
    };
    using Done = std::function<void(bool isWell)>;

    virtual ~Store() = default;
    virtual std::string Currency() const = 0; // of the player's country
    virtual void Connect(std::vector<StoreProduct> products, Customer customer, Done done) = 0;
    virtual const StoreProduct* Find(const std::string& product) const = 0; // null: not known, or not connected yet
    virtual void Buy(const std::string& product, const std::string& note) = 0;
    virtual bool IsAsking() const = 0; // its own screen lies over the game
    virtual void Confirm(const std::string& purchase) = 0;
    virtual bool HasReceipt(const std::string& product) const = 0; // of what is bought once and for good
    // Asks for the receipts, and for all that is undelivered: that comes before the answer.
    virtual void Restore(Done done) = 0;
};
