#include "game/meta/shop/PurchaseComponent.h"

#include "game/framework/AnviloUtility.h"
#include "game/rewards/RewardManager.h"
#include "services/Replies.h"

COMPONENT(PurchaseComponent)

void PurchaseComponent::BuyProduct(ProductNameType product, Action bought, NotBought notBought)
{
    isPurchasing = true;
    Replies::Get().Give("store", [this, product, bought = std::move(bought), notBought](bool isWell) {
        isPurchasing = false;
        if (!isWell) {
            if (notBought)
                notBought(PurchaseFailureReason::PurchasingUnavailable);
            return;
        }
        RewardManager::Instance().AddNeedGetReward(product);
        for (const auto& grant : Grants)
            if (grant.name == ToText(product))
                grant.what();
        AnviloUtility::InvokeSafely(bought);
    });
}

std::string PurchaseComponent::GetPrice(ProductNameType) const
{
    return {};
}

void PurchaseComponent::OnRestorePurchaseButtonClick(std::function<void(bool isWell)> finishAction)
{
    Replies::Get().Give("store", std::move(finishAction));
}
