#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Registry.h"
#include "game/data/tables/ProductNameType.h"
#include "game/framework/GameFrameworkComponent.h"
#include "services/store/PurchaseFailureReason.h"

#include <functional>
#include <string>

// GameManager::Purchase(): the way to the store. What a product's package holds is the player's before "bought" is
// called, and waits to be shown:
//
//     GameManager::Purchase().BuyProduct(ProductNameType::Bundle_1, WhileAlive(this, [this] {
//         RewardManager::Instance().ShowNeedGetRewards(RewardPanelType::DefaultRewardPanel);
//     }));
class PurchaseComponent : public GameFrameworkComponent {
public:
    using NotBought = std::function<void(PurchaseFailureReason reason)>;

    // Exactly one of the two is called, once and later.
    void BuyProduct(ProductNameType product, Action bought, NotBought notBought = nullptr);
    std::string GetPrice(ProductNameType product) const; // as the store writes it; empty: not known
    bool IsPurchasing() const { return isPurchasing; }

    // What a product gives besides its package, under the product's name. It is given in the same step as the package,
    // also when the purchase arrives after a restart and nobody waits for it:
    //
    //     REGISTER(PurchaseComponent::Grants, 0, Coffer_Bank_1, EmptyTheBank)      // void EmptyTheBank()
    static inline Registry<std::function<void()>> Grants;

    void OnRestorePurchaseButtonClick(std::function<void(bool isWell)> finishAction); // what was bought earlier

private:
    bool isPurchasing = false;

    FIELDS(PurchaseComponent, GameFrameworkComponent)
};
