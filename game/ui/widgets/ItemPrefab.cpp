/*
 * Shows an item's amount and its picture, which is loaded asynchronously, and holds one asset
 * handle for it.
 */
#include "game/ui/widgets/ItemPrefab.h"

#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"

COMPONENT(ItemPrefab)

void ItemPrefab::Init(TotalItemType item, int itemNum)
{
    // The handle is overwritten below, so the earlier picture has to be given back first.
    OnRelease();
    assetHandle = GameManager::Resource().LoadAssetAsync<Sprite>(
        AnviloUtility::GetItemSpriteKey(item),
        WhileAlive(this, [this](Sprite icon) { ItemImage->SetSprite(std::move(icon)); }));
    if (item == TotalItemType::Coin)
        ItemText->SetNumber(itemNum);
    else
        ItemText->SetFormat("x {0}", itemNum);
}

void ItemPrefab::ChangePos(int num)
{
    // Indexed by num - 1, so 2 cells give -76; other numbers leave the text where it is.
    static constexpr float Heights[] = {-65, -76, -95};
    if (num >= 1 && num <= 3)
        ItemText->SetPosition({0, Heights[num - 1]});
}

void ItemPrefab::OnRelease()
{
    // This also runs on destruction, when there may be no resource component left.
    if (GameManager::HasResource())
        GameManager::Resource().Release(assetHandle);
}
