/*
 * Reads an endless ladder of chests from a table of limited length. GetEndlessTreasureDatasById
 * turns any number into a row, and the list of shown chests and the sums of free rewards both rest
 * on it. The three public sums differ just in which reward columns they pass to SumFree.
 */
#include "game/data/tables/DTEndlessTreasureData.h"

namespace {

constexpr int Cycle = 24, ShownChests = 6;

} // namespace

std::vector<ItemData> EndlessTreasureDatas::Read(const std::string& ids, const std::string& nums)
{
    const std::vector<int> types = Cells::Numbers(ids), counts = Cells::Numbers(nums);
    std::vector<ItemData> rewards;
    // Pairs with an id or amount of 0 or less are dropped, so a 0 in the table can mark an empty
    // place.
    for (size_t i = 0; i < types.size() && i < counts.size(); ++i)
        if (types[i] > 0 && counts[i] > 0)
            AddTo(rewards, {TotalItemData::FromInt(types[i]), counts[i]});
    return rewards;
}

const EndlessTreasureDatas& DTEndlessTreasureData::GetEndlessTreasureDatasById(int id) const
{
    // Static, so that the returned reference stays valid when the table is empty.
    static const ::EndlessTreasureDatas none;
    const int count = static_cast<int>(EndlessTreasureDatas.size());
    if (count == 0)
        return none;
    // A table shorter than the cycle repeats as a whole.
    const int cycle = std::min(Cycle, count);
    // With 30 rows, chest 31 gives index 30 - 24 + 0 = 6, the seventh row; chest 54 gives 29, the
    // last, and chest 55 is back at 6. Numbers below 1 give the first row.
    const int index = id <= count ? std::max(id, 1) - 1 : count - cycle + (id - count - 1) % cycle;
    return EndlessTreasureDatas[static_cast<size_t>(index)];
}

std::vector<EndlessTreasureDatas> DTEndlessTreasureData::GetEndlessTreasureDataListById(int curEndChestId) const
{
    std::vector<::EndlessTreasureDatas> chests;
    for (int i = 0; i < ShownChests; ++i)
        chests.push_back(GetEndlessTreasureDatasById(curEndChestId + i));
    return chests;
}

std::vector<ItemData>
DTEndlessTreasureData::SumFree(int curChestId, std::vector<ItemData> (::EndlessTreasureDatas::*rewards)() const) const
{
    std::vector<ItemData> sum;
    const int count = static_cast<int>(EndlessTreasureDatas.size());
    // The limit ends the walk on a ladder that has no paid chest, where it would otherwise go
    // round for ever.
    for (int id = curChestId; id < curChestId + count + Cycle; ++id) {
        const ::EndlessTreasureDatas& chest = GetEndlessTreasureDatasById(id);
        // A paid chest ends the sum, even as the first one, which leaves it empty. A negative
        // product is passed over without ending it.
        if (chest.ProductID > 0)
            break;
        if (chest.ProductID == 0)
            for (const ItemData& reward : (chest.*rewards)())
                AddTo(sum, reward);
    }
    return sum;
}

std::vector<ItemData> DTEndlessTreasureData::GetFreeRewardChest(int curChestId) const
{
    return SumFree(curChestId, &::EndlessTreasureDatas::RewardIdsDict);
}

std::vector<ItemData> DTEndlessTreasureData::GetNormalFreeRewardChest(int curChestId) const
{
    return SumFree(curChestId, &::EndlessTreasureDatas::NormalRewardDict);
}

std::vector<ItemData> DTEndlessTreasureData::GetCardFreeRewardChest(int curChestId) const
{
    return SumFree(curChestId, &::EndlessTreasureDatas::CardRewardDict);
}
