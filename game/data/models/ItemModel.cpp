/*
 * Changes the two counts of each item, stock and waiting, and checks limits against their sum. Add
 * is the one way in for gains and for the spending done by UseItem, and reports to the received
 * items; the Sync methods only move counts from waiting to stock, so they bypass it and the sum
 * stays the same.
 */
#include "game/data/models/ItemModel.h"

#include "game/data/models/LevelModel.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"

MODEL(17, ItemModel)

int ItemModel::CountIn(const std::map<TotalItemType, int>& counts, TotalItemType type)
{
    const auto found = counts.find(type);
    return found == counts.end() ? 0 : found->second;
}

void ItemModel::Add(std::map<TotalItemType, int>& counts, TotalItemType type, int num, bool isSave)
{
    constexpr int64_t Most = std::numeric_limits<int>::max(); // of all counts together: beyond it lies a debt
    // With 2147483600 owned, adding 100 puts in only 47. Negative amounts pass unchanged.
    num = static_cast<int>(std::min<int64_t>(num, Most - GetItemTotalNum(type)));
    if (num == 0)
        return;
    counts[type] += num;
    Log::Info("{0} {1}, now {2}", ToText(type), num, GetItemTotalNum(type)); // the debugger shows who gave it
    ReceivedItemsModel::Instance().Count(type, num);
    if (isSave)
        SaveToLocal();
}

bool ItemModel::UseItem(TotalItemType type, int num)
{
    if (GetItemTotalNum(type) < num)
        return false;
    // The whole amount leaves the stock, which may go below zero while others wait: 2 in stock and
    // 3 waiting, less 4, leaves -2 and 3, a sum of 1.
    AddItem(type, -num, true);
    return true;
}

void ItemModel::SyncAllItemData()
{
    bool hasMoved = false;
    for (auto& [type, num] : Data.AdditionalDict)
        if (num > 0) {
            Data.ItemDict[type] += std::exchange(num, 0);
            hasMoved = true;
        }
    if (hasMoved)
        SaveToLocal();
}

void ItemModel::SyncItemData(TotalItemType type, int num)
{
    // Asking for 5 when 3 wait moves 3, so the waiting count cannot go negative here.
    num = std::min(num, GetAdditionalItem(type));
    if (num <= 0)
        return;
    Data.AdditionalDict[type] -= num;
    Data.ItemDict[type] += num;
    SaveToLocal();
}

void ItemModel::RecordItemByFirebase() const
{
    using enum TotalItemType;
    Analytics::Parameters parameters{{"NowLevel", LevelModel::Instance().Data.Level}};
    for (TotalItemType type : {Coin, Prop_Absorb, Prop_Back, Prop_Grab, Prop_ChangePos, Prop_AddOneStep})
        parameters.emplace_back(ToText(type), GetItemTotalNum(type));
    Analytics::Record("Player_Item_Remain", parameters);
}

// What waits goes on waiting: counters have it when it lands.
CloudMap ItemModel::GetNeedSaveToServiceDictAllModelVersion()
{
    CloudMap map;
    // A type in both dictionaries comes up twice with the same sum, so it does not matter which
    // entry stays.
    for (const auto* counts : {&Data.ItemDict, &Data.AdditionalDict})
        for (const auto& [type, num] : *counts)
            map.emplace(KeyOf(ToText(type)), GetItemTotalNum(type));
    return map;
}

CloudFields ItemModel::FieldsInCloud(ItemModelData& record)
{
    CloudFields fields;
    for (TotalItemType type : AllOf<TotalItemType>())
        if (type != TotalItemType::None)
            fields.push_back({ToText(type), FieldValue(record.ItemDict[type])});
    return fields;
}
