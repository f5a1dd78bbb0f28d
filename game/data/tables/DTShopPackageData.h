#pragma once

#include "game/data/items/ItemData.h"
#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/ProductNameType.h"

#include <string>
#include <vector>

struct ShopPackageData {
    int ID = 0;
    ProductNameType Type{};
    std::string ProductNameTerm;
    std::string Items, Nums;
    ProductPosType ShowType = ProductPosType::None;
    std::string BarName; // the form that shows it
    int Sort = 0;
    std::string SideMarkTerm;
    std::string ProductName;

    std::vector<ItemData> GetItemDatas() const; // empty, with a message, when the columns do not fit

    FIELDS(ShopPackageData, void, ID, Type, ProductNameTerm, Items, Nums, ShowType, BarName, Sort, SideMarkTerm,
           ProductName)
};

// What is in each package, and where the shop shows it.
struct DTShopPackageData : Table<DTShopPackageData> {
    std::vector<ShopPackageData> ShopPackageDatas;

    std::vector<ShopPackageData> GetShopPackageDatas(ProductPosType type) const;
    const ShopPackageData* GetShopPackageData(ProductNameType packageType) const;

    FIELDS(DTShopPackageData, void, ShopPackageDatas)
};
