#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/ProductNameType.h"
#include "services/store/Store.h"

#include <string>
#include <vector>

struct ProductIDData {
    int ID = 0;
    std::string ProductName; // of a ProductNameType
    std::string ProductID;   // in the store
    StoreProductType ProductType = StoreProductType::Consumable;
    double Price = 0;
    std::string SpecialPriceContent; // "RUB:399|KZT:2290"

    double GetPriceByCode(const std::string& currency) const;

    FIELDS(ProductIDData, void, ID, ProductName, ProductID, ProductType, Price, SpecialPriceContent)
};

// What the store calls each product, and what it costs.
struct DTProductID : Table<DTProductID> {
    std::vector<ProductIDData> ProductIDDatas;

    const ProductIDData* GetData(ProductNameType type) const;
    std::string GetProductID(ProductNameType type) const; // empty, like the others, when there is none
    std::string GetProductID(int id) const;
    std::string GetProductName(const std::string& productID) const;
    std::string GetProductNameById(int id) const;
    double GetProductPriceByCode(const std::string& productID, const std::string& currency) const;

    FIELDS(DTProductID, void, ProductIDDatas)
};
