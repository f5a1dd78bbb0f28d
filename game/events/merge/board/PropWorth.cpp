/*
 * Adds up the items that props turn into. AddProp makes a passing prop without a board and lets it
 * add its own worth, which may call AddProp again for what it holds; all of them add to the same
 * list.
 */
#include "game/events/merge/board/PropWorth.h"

#include "game/events/merge/board/Prop.h"
#include "game/events/merge/board/SavedProp.h"
#include "game/events/merge/period/MergeActivityBase.h"

void PropWorth::AddItems(const std::vector<ItemData>& more)
{
    for (const ItemData& item : more)
        AddItem(item.type, item.num);
}

void PropWorth::AddProp(int propId, const PropSavedData* data)
{
    constexpr int LastItem = 10000;
    constexpr int Deepest = 8; // a table may be wrong: a chest that holds itself
    // Items are counted before the depth is looked at, so those inside the deepest allowed prop
    // still count.
    if (propId <= LastItem) {
        if (const TotalItemData item = TotalItemData::FromInt(propId); item != TotalItemData::None)
            AddItem(item, 1);
        return;
    }
    // Eight props may be nested; a ninth adds nothing, which ends a circle in the tables.
    if (depth >= Deepest)
        return;
    ++depth;
    const std::unique_ptr<Prop> prop = Prop::Make(activity, propId);
    // OnCreated fills the prop as new and Load then puts the saved state over it; the other way
    // round, a half-emptied generator would count as full.
    prop->OnCreated();
    if (data)
        prop->Load(*data);
    prop->AddWorth(*this);
    --depth;
}

std::vector<ItemData> PropWorth::OfBoard(const MergeActivityBase& activity, const std::string& savedBoard,
                                         const std::vector<int>& storedProps)
{
    PropWorth worth(activity);
    for (const SavedProp& prop : SavedProp::ReadAll(savedBoard))
        if (activity.IsInReach(prop))
            worth.AddProp(prop.PropId, &prop.Data);
    for (int propId : storedProps)
        worth.AddProp(propId);
    std::vector<ItemData> items = worth.Items();
    std::erase_if(items, [](const ItemData& item) {
        return item.num <= 0 || item.type == TotalItemData::MergeEnergyBox; // there is no board left to use one on
    });
    return items;
}
