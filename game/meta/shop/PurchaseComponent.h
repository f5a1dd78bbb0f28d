#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Registry.h"
#include "game/framework/GameFrameworkComponent.h"
#include "game/meta/shop/IPurchaseManager.h"
#include "game/meta/shop/PurchaseParts.h"

// What a purchase gives besides when it is made in a certain place, such as the free half of a pack: the name of an
// entry in PurchaseComponent::Extras, and what that entry needs to know. It travels with the purchase as a note.
struct PurchaseExtra {
    std::string name, details;

    static PurchaseExtra FromNote(const std::string& note);
    std::string ToNote() const { return name.empty() ? "" : name + " " + details; }
};

// GameManager::Purchase(): the way to the store. What a product's package holds is the player's before "bought" is
// called, and waits to be shown:
//
//     GameManager::Purchase().BuyProduct(ProductNameType::Bundle_1, WhileAlive(this, [this] {
//         RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
//     }));
//
// A purchase may arrive when nobody waits for it any more, even after a restart. So "bought" and "notBought" only show
// what happened; whatever else belongs to the player is given by Grants and Extras.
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
    void OnRestorePurchaseButtonClick(std::function<void(bool isWell)> finishAction) // what was bought earlier
    {
        purchaseManager->OnRestorePurchaseButtonClick(std::move(finishAction));
    }

    // What a product gives besides its package, under the product's name. It is given in the same step as the package,
    // also when the purchase arrives after a restart and nobody waits for it:
    //
    //     void EmptyTheBank(const PurchaseExtra&);
    //     REGISTER(PurchaseComponent::Grants, 0, Coffer_Bank_1, EmptyTheBank)
    static inline Registry<std::function<void(const PurchaseExtra& extra)>> Grants;
    static inline Registry<std::function<void(const std::string& details)>> Extras;
    static PurchaseParts GiveBesides(const std::string& productName, const std::string& note, PurchaseParts parts = {});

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
