/*
 * Counts the items that reach this phone, so that new and bought ones can be kept when the
 * progress of one phone replaces that of another. Count adds to Received and, while isPaidFor is
 * set, also to Paid under the name of the present run. UnknownTo sets these counts against the
 * last upload and against what the other progress knows. For the opposite direction the registered
 * Items action lets LearnPaid merge the other record and passes the difference to Keep, which
 * hands it out. LeaveOut holds a gain back from Received, so it does not pass for new.
 */
#include "game/data/models/ReceivedItemsModel.h"

#include "engine/core/HexDigits.h"
#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/models/ItemModel.h"
#include "game/data/models/PlayerLoginModel.h"
#include "game/data/tables/CardRewards.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

MODEL(36, ReceivedItemsModel)

namespace {

void AddTo(int& count, int num)
{
    // Added in 64 bits and capped, as an int that overflows is undefined behaviour.
    count = static_cast<int>(std::min<int64_t>(int64_t(count) + num, std::numeric_limits<int>::max()));
}

std::string NewRun()
{
    Random random = Random::FromEntropy();
    return HexDigits(8, random);
}

const std::string PaidKey = "ReceivedItemsModel.Paid";

PaidItems PaidIn(const CloudMap& progress)
{
    PaidItems paid;
    if (const auto found = progress.find(PaidKey); found != progress.end())
        FromCloud(FieldValue(paid), found->second);
    return paid;
}

// Takes known by value, since looking up a run or type it lacks adds a zero. If 300 coins were
// paid for in a run and 100 of them are known, 200 are missing; the runs are summed.
ItemCounts Missing(const PaidItems& paid, PaidItems known)
{
    ItemCounts missing;
    for (const auto& [run, counts] : paid)
        for (const auto& [type, num] : counts)
            if (const int there = known[run][type]; num > there)
                AddTo(missing[type], num - there);
    return missing;
}

// May go below zero. UnknownTo drops such entries at its end.
ItemCounts Without(ItemCounts counts, const ItemCounts& others)
{
    for (const auto& [type, num] : others)
        counts[type] -= num;
    return counts;
}

REGISTER(FirebaseServiceUtil::PaidFor, 0, Items, [](const CloudMap& givesWay) {
    ReceivedItemsModel& items = ReceivedItemsModel::Instance();
    items.Keep(items.LearnPaid(PaidIn(givesWay)), givesWay);
})

} // namespace

void ReceivedItemsModel::Count(TotalItemType type, int num)
{
    if (num <= 0 || (PlayerLoginModel::Instance().UserID().empty() && !isPaidFor))
        return;
    AddTo(Data.Received[type], num);
    if (isPaidFor) {
        if (Data.Run.empty())
            Data.Run = NewRun();
        AddTo(Data.Paid[Data.Run][type], num);
    }
    SaveToLocal();
}

void ReceivedItemsModel::CountPaid(const Action& give, bool isPaid)
{
    const bool isWithin = isPaidFor; // one purchase may hand out what is left of another
    // Joined with or, so a call inside a paid one stays paid even if its own isPaid is false.
    isPaidFor |= isPaid;
    try {
        give();
    } catch (...) {
        isPaidFor = isWithin;
        throw;
    }
    isPaidFor = isWithin;
}

bool ReceivedItemsModel::CountPaid(const std::vector<ItemData>& prizes)
{
    if (!PlayerLoginModel::Instance().UserID().empty() || !Data.InCloud.empty())
        return false;
    CountPaid([&] {
        for (const ItemData& prize : prizes)
            Count(prize.type.Type(), prize.num);
    });
    return true;
}

void ReceivedItemsModel::LeaveOut(const Action& pay)
{
    // Only Received is put back afterwards. What was noted in Paid meanwhile stays.
    const ItemCounts before = Data.Received;
    pay();
    Set(Data.Received, before);
}

void ReceivedItemsModel::LeaveOut(const std::vector<ItemData>& prizes)
{
    if (PlayerLoginModel::Instance().UserID().empty())
        return;
    // Taken off in advance: for a prize of 4 a count of 10 drops to 6, and Count brings it back to
    // 10.
    for (const ItemData& prize : prizes)
        if (!IsCardPack(prize.type) || IsInCardActivity()) // else nobody gets it
            Data.Received[prize.type.Type()] -= prize.num;
    SaveToLocal();
}

void ReceivedItemsModel::CountBought(const Action& give)
{
    const int left = ItemModel::Instance().GetItemTotalNum(TotalItemType::Coin);
    // With 900 received and 400 of them uploaded, 500 are new. If 450 are left, some of the new
    // ones were spent; if 600 are left, the older ones may have paid for it all.
    const bool isWithNewCoins = left < Data.Received[TotalItemType::Coin] - Data.InCloud[TotalItemType::Coin];
    isWithNewCoins ? CountPaid(give) : LeaveOut(give);
}

ItemCounts ReceivedItemsModel::UnknownTo(const CloudMap& progress) const
{
    ItemCounts counts = Without(Data.Received, Data.InCloud);
    if (progress.contains(PaidKey)) { // an older version of the game writes none, whatever it knows
        ItemCounts unsure = Without(Data.Received, Data.Arrived);
        // With 10 received, all 10 uploaded and 6 known to have arrived, 4 are unsure. If 3 paid
        // ones are missing there, the count rises from 0 to 3.
        for (const auto& [type, num] : Missing(Data.Paid, PaidIn(progress)))
            counts[type] = std::max(counts[type], std::min(unsure[type], num));
    }
    for (auto& [type, num] : counts)
        if (!IsCardPack(type)) // opened into an album that gives way
            num = std::min(num, ItemModel::Instance().GetItemTotalNum(type));
    std::erase_if(counts, [](const auto& count) { return count.second <= 0; });
    return counts;
}

Action ReceivedItemsModel::ReadServiceData(const CloudMap& document)
{
    // Read at once, so the action carries its own copy and can run without the document.
    return [this, paid = PaidIn(document)] { LearnPaid(paid); };
}

ItemCounts ReceivedItemsModel::LearnPaid(const PaidItems& paid)
{
    // Worked out before the merge, after which nothing would be missing.
    const ItemCounts unknown = Missing(paid, Data.Paid);
    for (const auto& [run, counts] : paid)
        for (const auto& [type, num] : counts) {
            int& known = Data.Paid[run][type];
            // The count of a run only grows, so the larger one includes the smaller. Adding them
            // would count a purchase twice.
            known = std::max(known, num);
        }
    SaveToLocal();
    return unknown;
}

int ReceivedItemsModel::LeftOfBought(TotalItemType type, int here, int there, const CloudMap& givesWay) const
{
    const int onlyHere = Missing(Data.Paid, PaidIn(givesWay))[type];
    // With 5 here, 4 there and 2 bought only here, it is the larger of 5 and 4 + 2, so 6. With
    // none bought only here it is 5.
    return std::max(here, there + std::min(here, onlyHere));
}

void ReceivedItemsModel::Keep(const ItemCounts& bought, const CloudMap& givesWay)
{
    LeaveOut([&] {
        for (const auto& [type, num] : bought)
            if (const auto left = givesWay.find("ItemModel." + ToText(type)); left != givesWay.end()) {
                const bool isOpened = IsCardPack(type); // into an album that gives way
                // Of 5 bought with 3 left there, 3 are given; an amount below zero gives 0.
                const int kept = isOpened ? num : std::clamp(CloudToInt(left->second), 0, num);
                RewardManager::Instance().SaveRewardData(type, kept, true);
            }
    });
}
