#pragma once

#include "engine/device/Database.h"
#include "services/store/Store.h"
#include "services/store/StorePurchaseSheet.h"

#include <optional>

// The store on this device: nothing is charged, and all else is as it is with a real one. Receipts lie in a file of
// their own, so that they outlive the saves. How a purchase goes can be ordered, also by a script: "store declines".
class LocalStore : public Store {
public:
    explicit LocalStore(const std::string& file);

    struct Manners {
        bool asks = true;       // else whoever wants something has bought it
        bool declines = false;  // no money
        bool paysLater = false; // the money is there when the game connects again
        int deliveries = 1;     // of the same purchase; 0: not before that
        float secondsToPay = 1.2f;
        std::string currency = "USD";
    } manners;

    std::string Currency() const override { return manners.currency; }
    void Connect(std::vector<StoreProduct> newProducts, Customer newCustomer, Done done) override;
    const StoreProduct* Find(const std::string& product) const override;
    void Buy(const std::string& product, const std::string& note) override;
    bool IsAsking() const override { return static_cast<bool>(sheet); }
    void Confirm(const std::string& purchase) override;
    bool HasReceipt(const std::string& product) const override;
    void Restore(Done done) override;

private:
    std::vector<StorePurchase> Load(const char* state) const;
    bool IsOpen(const std::string& product) const; // paid for, or about to be, and not delivered for good
    void Serve(const StoreProduct& product, const std::string& note);
    void Ask(const StoreProduct& product, const std::string& note);
    void Pay(const std::string& product, const std::string& note);
    void Refuse(const std::string& product, StoreNotice notice, PurchaseFailureReason reason);
    void Deliver(const StorePurchase& purchase, int times);
    void DeliverAll();
    void Leave(const std::string& product, PurchaseFailureReason reason);

    mutable std::optional<Database> database;
    std::vector<StoreProduct> products;
    Customer customer;
    Ref<StorePurchaseSheet> sheet;
};
