/*
 * Translates between a product's type, table id, name and store id, and gives its price in a
 * currency. The texts come back empty and the price as 0 when no row fits.
 */
#include "game/data/tables/DTProductID.h"

#include "engine/core/ToNumber.h"
#include "game/data/tables/Cells.h"
#include "game/data/tables/Rows.h"
#include "game/framework/Log.h"

#include <algorithm>
#include <optional>

// Walks entries such as RUB:399|KZT:2290, where KZT gives 2290, while a currency that is not
// listed gives Price.
double ProductIDData::GetPriceByCode(const std::string& currency) const
{
    if (SpecialPriceContent.empty() || SpecialPriceContent == "0")
        return Price;
    std::optional<double> special;
    for (std::string_view entry : Cells::Split(SpecialPriceContent, '|')) {
        const std::vector<std::string_view> pieces = Cells::Split(entry, ':');
        const std::optional<double> price = pieces.size() < 2 ? std::nullopt : ToNumber<double>(pieces[1]);
        // A broken entry is reported and skipped, whatever its currency, so the others still
        // count.
        if (!price) {
            Log::Error("GetPriceByCode Error:" + std::string(entry));
            continue;
        }
        if (pieces[0] != currency)
            continue;
        if (special)
            Log::Error("GetPriceByCode Key Have Owner:" + currency);
        // When a currency stands twice, the higher price wins: 399 and then 349 stays 399.
        special = std::max(special.value_or(0), *price);
    }
    return special.value_or(Price);
}

const ProductIDData* DTProductID::GetData(ProductNameType type) const
{
    // The column holds the type's name as text, so both must be spelled alike.
    return FindRow(ProductIDDatas, &ProductIDData::ProductName, ToText(type));
}

std::string DTProductID::GetProductID(ProductNameType type) const
{
    const ProductIDData* row = GetData(type);
    return row ? row->ProductID : "";
}

std::string DTProductID::GetProductID(int id) const
{
    const ProductIDData* row = FindRow(ProductIDDatas, &ProductIDData::ID, id);
    return row ? row->ProductID : "";
}

std::string DTProductID::GetProductName(const std::string& productID) const
{
    const ProductIDData* row = FindRow(ProductIDDatas, &ProductIDData::ProductID, productID);
    return row ? row->ProductName : "";
}

std::string DTProductID::GetProductNameById(int id) const
{
    // Ids below 1 are not looked up and give an empty name.
    const ProductIDData* row = id > 0 ? FindRow(ProductIDDatas, &ProductIDData::ID, id) : nullptr;
    return row ? row->ProductName : "";
}

double DTProductID::GetProductPriceByCode(const std::string& productID, const std::string& currency) const
{
    const ProductIDData* row = FindRow(ProductIDDatas, &ProductIDData::ProductID, productID);
    return row ? row->GetPriceByCode(currency) : 0;
}
