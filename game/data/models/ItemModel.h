#pragma once

#include "game/data/models/BaseModel.h"
#include "game/framework/TotalItemData.h"

#include <map>

struct ItemModelData {
    std::map<TotalItemType, int> ItemDict{
        {TotalItemType::Coin, 1000}, {TotalItemType::Prop_AddOneStep, 3}, {TotalItemType::Star, 2}};
    std::map<TotalItemType, int> AdditionalDict; // granted, but not yet shown to the player

    FIELDS(ItemModelData, void, ItemDict, AdditionalDict)
};

// How many of each item the player owns. What was granted and still waits to be shown is counted apart, and joins the
// stock at the latest at the next start; only the sum of both means anything to others.
class ItemModel : public BaseModelService<ItemModel, ItemModelData> {
public:
    int GetItem(TotalItemType type) const { return CountIn(Data.ItemDict, type); }
    int GetAdditionalItem(TotalItemType type) const { return CountIn(Data.AdditionalDict, type); }
    int GetItemTotalNum(TotalItemType type) const { return GetAdditionalItem(type) + GetItem(type); }
    bool CheckNum(TotalItemType type) const { return GetItemTotalNum(type) > 0; }
    void AddItem(TotalItemType type, int num, bool isSave) { Add(Data.ItemDict, type, num, isSave); }
    void AddAdditionalItem(TotalItemType type, int num, bool isSave) { Add(Data.AdditionalDict, type, num, isSave); }
    bool UseItem(TotalItemType type, int num); // false, and nothing happens, when there are not enough
    void SyncAllItemData();
    void SyncItemData(TotalItemType type, int num); // only so many of these
    void RecordItemByFirebase() const;

    CloudMap GetNeedSaveToServiceDictAllModelVersion() override; // with what still waits

protected:
    CloudFields FieldsInCloud(ItemModelData& record) override;

private:
    static int CountIn(const std::map<TotalItemType, int>& counts, TotalItemType type);
    void Add(std::map<TotalItemType, int>& counts, TotalItemType type, int num, bool isSave);

    FIELDS(ItemModel, void)
};
