#pragma once

#include "game/framework/GameFrameworkModule.h"
#include "game/meta/shop/IPurchaseManager.h"
#include "game/meta/shop/PurchaseParts.h"
#include "services/store/Store.h"

#include <map>
#include <vector>

// Talks to the store. What it delivers, whenever that is, is given to the player, then saved, and only then confirmed:
// a game that ends anywhere on the way gets it again, and knows what it has given already.
class PurchaseManager : public GameFrameworkModule, public IPurchaseManager {
public:
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Shutdown() override {}

    bool IsInitialized() const override { return isInitialized; }
    bool IsPurchasing() const override { return !buyers.empty(); }
    bool IsInitOverTime() const override { return isInitOverTime; }
    void InitializePurchasing(float newOverTime) override;
    void BuyProduct(ProductNameType productType, Action successAction, NotBought failAction,
                    const std::string& note) override;
    std::string GetPrice(ProductNameType productType) const override;
    void OnPurchaseSuccessByEditor(const std::string& productName, Action finishAction) override;
    void OnPurchaseSuccess(const std::string& productName) override;
    bool IsSubscription(ProductNameType productNameType) const override;
    bool IsValidSubscription(ProductNameType) const override { return true; }
    DateTime SubscriptionStartDateTime(ProductNameType) const override { return DateTime::Now(); }
    void OnRestorePurchaseButtonClick(std::function<void(bool isWell)> callback) override;

private:
    struct Buyer {
        Action successAction;
        NotBought failAction;
        float waited = 0; // seconds without a word from the store
    };

    void ProcessPurchase(const StorePurchase& purchase);
    PurchaseParts Grant(ProductNameType product, const std::string& note, PurchaseParts parts);
    void OnPurchaseFailed(const std::string& product, PurchaseFailureReason failureReason);
    void RestorePurchases();
    void GiveUpWaiting(float seconds);
    void TellSoon(const std::string& product, bool hasRewards);
    void TellBuyers();

    bool isInitialized = false;
    bool isInitOverTime = false;
    bool startInit = false;
    float overTime = 2;
    float timer = 0;
    std::map<std::string, Buyer> buyers; // by the store's name of what they want
    std::vector<std::string> arrived;    // their buyers are told together
    bool isAddReward = false;
    float untilTold = 0;
};
