#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/meta/shop/IPurchaseManager.h"
#include "game/meta/shop/PurchaseExtra.h"

// GameManager::Purchase(): the way to the store. What a product's package holds is the player's before "bought" is
// called, and waits to be shown:
//
//     GameManager::Purchase().BuyProduct(ProductNameType::Bundle_1, WhileAlive(this, [this] {
//         RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
//     }));
//
// A purchase may arrive when nobody waits for it any more, even after a restart. So "bought" and "notBought" only show
// what happened; whatever else belongs to the player is given by PurchaseParts.
class PurchaseComponent : public GameFrameworkComponent {
public:
    using NotBought = IPurchaseManager::NotBought;

    void Init() { InitializePurchasing(1); }
    bool CheckInitComplete() const { return purchaseManager->IsInitialized() || purchaseManager->IsInitOverTime(); }
    bool IsInitialized() const { return purchaseManager->IsInitialized(); }

    // Exactly one of the two is called, once and later.
    void BuyProduct(ProductNameType product, Action bought, NotBought notBought = nullptr,
                    const PurchaseExtra& extra = {});
    std::string GetPrice(ProductNameType product) const { return purchaseManager->GetPrice(product); } // empty: unknown
    bool IsPurchasing() const { return purchaseManager->IsPurchasing(); }
    void OnPurchaseSuccess(const std::string& productName) { purchaseManager->OnPurchaseSuccess(productName); }
    void OnRestorePurchaseButtonClick(std::function<void(bool isWell)> finishAction); // what was bought earlier

    bool DebuggerMode() const { return debuggerMode; } // everything is bought at once, without the store
    void SetDebuggerMode(bool is) { debuggerMode = is; }

protected:
    void WhenCreated() override;

private:
    void InitializePurchasing(float overTime);
    void EndBuying();
    Routine TryInitialize(Action succeeded, Action failed);

    IPurchaseManager* purchaseManager = nullptr;
    bool isBuying = false; // one thing at a time
    bool debuggerMode = false;

    FIELDS(PurchaseComponent, GameFrameworkComponent, debuggerMode)
};
