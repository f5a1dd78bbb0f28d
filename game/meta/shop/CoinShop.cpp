#include "game/meta/shop/CoinShop.h"

#include "game/ui/GameUIComponent.h"

void CoinShop::Open(int source, const Action& back)
{
    GameManager::UI().ShowUIForm(
        "ShopMenuManager",
        [source, back](UIForm& shop) {
            RecordSourceIndex = source;
            shop.onHideCompleteAction += back;
        },
        back, true);
}
