#pragma once

#include "game/data/items/ItemData.h"

#include <string>
#include <vector>

class MergeActivityBase;
class PropSavedData;

// What everything that is left on a board turns into when its event is over. Each kind of prop knows what it is worth;
// one that holds others is worth those.
class PropWorth {
public:
    explicit PropWorth(const MergeActivityBase& activity) : activity(activity) {}

    void AddItem(const TotalItemData& type, int num) { AddTo(items, {type, num}); }
    void AddItems(const std::vector<ItemData>& more);
    void AddProp(int propId, const PropSavedData* data = nullptr); // or an item, whose numbers are small
    const std::vector<ItemData>& Items() const { return items; }

    static std::vector<ItemData> OfBoard(const MergeActivityBase& activity, const std::string& savedBoard,
                                         const std::vector<int>& storedProps);

private:
    const MergeActivityBase& activity;
    std::vector<ItemData> items;
    int depth = 0; // of props within props
};
