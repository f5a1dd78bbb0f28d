#include "game/data/models/ReceivedItemsModel.h"

#include "game/data/models/ItemModel.h"
#include "game/data/models/PlayerLoginModel.h"
#include "game/data/tables/CardRewards.h"

#include <algorithm>

MODEL(36, ReceivedItemsModel)

void ReceivedItemsModel::Count(TotalItemType type, int num)
{
    if (num <= 0 || (PlayerLoginModel::Instance().UserID().empty() && !isPaidFor))
        return;
    int& received = Data.Received[type];
    received = static_cast<int>(std::min<int64_t>(int64_t(received) + num, std::numeric_limits<int>::max()));
    SaveToLocal();
}

void ReceivedItemsModel::CountPaid(const Action& give, bool isPaid)
{
    const bool isWithin = isPaidFor; // one purchase may hand out what is left of another
    isPaidFor |= isPaid;
    try {
        give();
    } catch (...) {
        isPaidFor = isWithin;
        throw;
    }
    isPaidFor = isWithin;
}

void ReceivedItemsModel::CountPaid(const std::vector<ItemData>& prizes)
{
    if (!PlayerLoginModel::Instance().UserID().empty() || !Data.InCloud.empty())
        return;
    CountPaid([&] {
        for (const ItemData& prize : prizes)
            Count(prize.type.Type(), prize.num);
    });
}

void ReceivedItemsModel::LeaveOut(const Action& pay)
{
    const ItemCounts before = Data.Received;
    pay();
    Set(Data.Received, before);
}

void ReceivedItemsModel::LeaveOut(const std::vector<ItemData>& prizes)
{
    if (PlayerLoginModel::Instance().UserID().empty())
        return;
    for (const ItemData& prize : prizes)
        if (!IsCardPack(prize.type) || IsInCardActivity()) // else nobody gets it
            Data.Received[prize.type.Type()] -= prize.num;
    SaveToLocal();
}

void ReceivedItemsModel::CountBought(const Action& give)
{
    const int left = ItemModel::Instance().GetItemTotalNum(TotalItemType::Coin);
    const bool isWithNewCoins = left < Data.Received[TotalItemType::Coin] - Data.InCloud[TotalItemType::Coin];
    isWithNewCoins ? CountPaid(give) : LeaveOut(give);
}

ItemCounts ReceivedItemsModel::SinceUpload() const
{
    ItemCounts counts;
    for (auto [type, num] : Data.Received) {
        if (const auto known = Data.InCloud.find(type); known != Data.InCloud.end())
            num -= known->second;
        if (!IsCardPack(type)) // opened into an album that gives way
            num = std::min(num, ItemModel::Instance().GetItemTotalNum(type));
        if (num > 0)
            counts[type] = num;
    }
    return counts;
}
