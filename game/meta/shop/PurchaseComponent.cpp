#include "game/meta/shop/PurchaseComponent.h"

#include "services/Replies.h"

COMPONENT(PurchaseComponent)

void PurchaseComponent::OnRestorePurchaseButtonClick(std::function<void(bool isWell)> finishAction)
{
    Replies::Get().Give("store", std::move(finishAction));
}
