/*
 * Pays out merge items after deducting what an earlier settlement has already paid, which is kept
 * per item id in paidAhead.
 */
#include "game/events/merge/period/MergePay.h"

#include "game/events/merge/data/MergeModel.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

namespace {

MergePay::Items TakeOffPaid(MergePay::Items items)
{
    MergeModel& model = MergeModel::Instance();
    if (model.Data.paidAhead.empty())
        return items;
    for (ItemData& item : items) {
        // The debt shrinks by what is held back: with 3 paid ahead and 5 due, 2 are given and 0
        // remain; with 2 due, none are given and 1 remains.
        int& paid = model.Data.paidAhead[item.type.ID];
        const int part = std::min(paid, item.num);
        paid -= part;
        item.num -= part;
    }
    model.SaveToLocal();
    std::erase_if(items, [](const ItemData& item) { return item.num == 0; });
    return items;
}

} // namespace

void MergePay::Give(const Items& items)
{
    for (const ItemData& item : TakeOffPaid(items))
        RewardManager::Instance().SaveRewardData(item.type, item.num, true);
}

void MergePay::GiveForShow(const Items& items)
{
    RewardManager::Instance().AddNeedGetReward(TakeOffPaid(items));
}

MergePay::Items MergePay::Settle(const Items& worth)
{
    // Deduct first, then note the full worth, or the board would cancel itself out. With 3 paid
    // ahead and a worth of 5, 2 are new and 5 are noted; if the event goes on and is later worth
    // 6, only 1 is new.
    const Items rewards = TakeOffPaid(worth);
    for (const ItemData& item : worth)
        MergeModel::Instance().Data.paidAhead[item.type.ID] += item.num;
    RewardManager::Instance().AddNeedGetReward(rewards);
    return rewards;
}
