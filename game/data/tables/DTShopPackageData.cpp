/*
 * Picks the packages for a place in the shop and turns a package's two text columns into items
 * with their amounts.
 */
#include "game/data/tables/DTShopPackageData.h"

#include "game/data/tables/Cells.h"
#include "game/data/tables/Rows.h"
#include "game/framework/Log.h"

std::vector<ItemData> ShopPackageData::GetItemDatas() const
{
    const std::vector<int> ids = Cells::StrictNumbers(Items);
    const std::vector<int> nums = Cells::StrictNumbers(Nums);
    // Each item needs its own amount, so one uneven column costs the whole package its items.
    if (ids.size() != nums.size()) {
        Log::Error("Load {0} False,Split Wrong", ToText(Type));
        return {};
    }
    return Cells::Rewards(Cells::Items(ids), nums);
}

std::vector<ShopPackageData> DTShopPackageData::GetShopPackageDatas(ProductPosType type) const
{
    // The asked place is an upper bound: a higher type also brings the rows of the lower ones, but
    // not those of None.
    return SelectRows(ShopPackageDatas, [type](const ShopPackageData& row) {
        return row.ShowType > ProductPosType::None && row.ShowType <= type;
    });
}

const ShopPackageData* DTShopPackageData::GetShopPackageData(ProductNameType packageType) const
{
    const std::string name = ToText(packageType);
    if (const ShopPackageData* row = FindRow(ShopPackageDatas, &ShopPackageData::ProductName, name))
        return row;
    // The name decides first; a row found only by its type is still returned, but with an error.
    const ShopPackageData* row = FindRow(ShopPackageDatas, &ShopPackageData::Type, packageType);
    if (row)
        Log::Error("数据不匹配，目标:{0}:{1}:::但是当前是：{2}", name, static_cast<int>(packageType),
                   static_cast<int>(row->Type));
    else
        Log::Error(name + " is Null!");
    return row;
}
