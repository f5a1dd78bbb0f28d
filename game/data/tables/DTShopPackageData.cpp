#include "game/data/tables/DTShopPackageData.h"

#include "game/data/tables/Cells.h"
#include "game/framework/Log.h"

std::vector<ItemData> ShopPackageData::GetItemDatas() const
{
    const std::vector<int> ids = Cells::StrictNumbers(Items);
    const std::vector<int> nums = Cells::StrictNumbers(Nums);
    if (ids.size() != nums.size()) {
        Log::Error("Load {0} False,Split Wrong", ToText(Type));
        return {};
    }
    return Cells::Rewards(Cells::Items(ids), nums);
}

std::vector<ShopPackageData> DTShopPackageData::GetShopPackageDatas(ProductPosType type) const
{
    std::vector<ShopPackageData> packages;
    for (const ShopPackageData& row : ShopPackageDatas)
        if (row.ShowType > ProductPosType::None && row.ShowType <= type)
            packages.push_back(row);
    return packages;
}

const ShopPackageData* DTShopPackageData::GetShopPackageData(ProductNameType packageType) const
{
    const std::string name = ToText(packageType);
    for (const ShopPackageData& row : ShopPackageDatas)
        if (row.ProductName == name)
            return &row;
    for (const ShopPackageData& row : ShopPackageDatas)
        if (row.Type == packageType) {
            Log::Error("数据不匹配，目标:{0}:{1}:::但是当前是：{2}", name, static_cast<int>(packageType),
                       static_cast<int>(row.Type));
            return &row;
        }
    Log::Error(name + " is Null!");
    return nullptr;
}
