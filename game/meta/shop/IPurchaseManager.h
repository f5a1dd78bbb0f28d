/*
 * The calls through which a store module is started, asked for prices and subscriptions, and told
 * to buy, restore or hand out a product. Buying and restoring answer through callbacks, so a
 * caller must be ready to hear the result after its own call has ended.
 */
#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Delegate.h"
#include "game/data/tables/ProductNameType.h"
#include "services/store/PurchaseFailureReason.h"

#include <functional>
#include <string>

// What is asked of the module behind GameManager::Purchase(), its only caller.
class IPurchaseManager {
public:
    using NotBought = std::function<void(PurchaseFailureReason reason)>;

    virtual ~IPurchaseManager() = default;
    virtual bool IsInitialized() const = 0; // the store is there
    virtual bool IsPurchasing() const = 0;
    virtual bool IsInitOverTime() const = 0; // and this long it was waited for
    // overTime is in seconds. When it runs out first, IsInitOverTime() turns true, yet a late
    // store can still make IsInitialized() true.
    virtual void InitializePurchasing(float overTime) = 0;
    virtual void BuyProduct(ProductNameType productType, Action successAction, NotBought failAction,
                            const std::string& note) = 0;
    virtual std::string GetPrice(ProductNameType productType) const = 0;
    virtual void OnPurchaseSuccessByEditor(const std::string& productName, Action finishAction) = 0;
    virtual void OnPurchaseSuccess(const std::string& productName) = 0;
    virtual bool IsSubscription(ProductNameType productNameType) const = 0;
    virtual bool IsValidSubscription(ProductNameType productNameType) const = 0;
    virtual DateTime SubscriptionStartDateTime(ProductNameType productNameType) const = 0;
    virtual void OnRestorePurchaseButtonClick(std::function<void(bool isWell)> callback) = 0;
};
