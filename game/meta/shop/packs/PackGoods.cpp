/*
 * Fills a pack's display from its package row: coins go into one sum, tiles are left out, and the
 * rest become a list of icons with amounts. A product without a row shows no coins and an empty
 * list.
 */
#include "game/meta/shop/packs/PackGoods.h"

#include "game/data/tables/DTShopPackageData.h"
#include "game/ui/FillList.h"

COMPONENT(PackageRewardItem)
COMPONENT(PackGoods)

void PackageRewardItem::Init(const ItemData& item)
{
    rewardImage->SetSprite(AnviloUtility::GetRewardSpriteKey(item.type, 0));
    rewardNum->SetFormat("×{0}", item.num);
}

void PackGoods::Show(ProductNameType product)
{
    const ShopPackageData* package = DTShopPackageData::Get().GetShopPackageData(product);
    std::vector<ItemData> items = package ? package->GetItemDatas() : std::vector<ItemData>();
    int coins = 0;
    // The predicate runs once for each item, so coin rows of 100 and 50 add up to 150.
    std::erase_if(items, [&coins](const ItemData& item) {
        if (item.type == TotalItemData::Coin)
            coins += item.num;
        return item.type == TotalItemData::Coin || item.type.Type() == TotalItemType::Item_TileID;
    });
    Coin_Text->SetActive(coins > 0);
    Coin_Text->SetNumber(coins);
    FillList(*Items, items, [](PackageRewardItem& slot, const ItemData& item) { slot.Init(item); });
}
