#pragma once

#include "game/framework/GameFrameworkComponent.h"

#include <functional>

// GameManager::Purchase(): the way to the store.
class PurchaseComponent : public GameFrameworkComponent {
public:
    void OnRestorePurchaseButtonClick(std::function<void(bool isWell)> finishAction); // what was bought earlier

private:
    FIELDS(PurchaseComponent, GameFrameworkComponent)
};
