/*
 * Keeps the day's level and the rest between ads, and gives out what lies on the leaves. Leap
 * takes one leaf for an ad, LeapToTheEnd the remaining ones for a purchase, and BeginDay starts
 * over. Prizes are either saved at once or queued for a reward panel, and FrogJumpMenu relies on
 * that choice when it shows them.
 */
#include "game/events/seasonal/frog/FrogJumpModel.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/tables/CardRewards.h"
#include "game/events/seasonal/frog/DTFrogJumpData.h"
#include "game/framework/Analytics.h"
#include "game/framework/LedgerNotes.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

MODEL(32, FrogJumpModel)
LEDGER_NOTE(FrogJumpModel)

REGISTER(PlayerDataComponent::NewDays, 20, FrogJumpModel, [] { FrogJumpModel::Instance().BeginDay(); })
REGISTER(PurchaseParts::Grants, 0, Frog_ad, [](const PurchaseExtra& order) {
    // If the order's details hold no number, the present level is used.
    FrogJumpModel& frog = FrogJumpModel::Instance();
    frog.LeapToTheEnd(Cells::ToInt(order.details).value_or(frog.CurFrogJumpLevel()));
})

namespace {

constexpr int Rest = 2; // minutes

} // namespace

int FrogJumpModel::MaxFrogJumpLevel()
{
    return DTFrogJumpData::Get().MaxLevel();
}

// Never longer than it needs, also if it leapt while the clock was ahead.
bool FrogJumpModel::IsRested()
{
    const DateTime now = DateTime::Now();
    // At 10:00 a stored 12:00 becomes 10:02, while 10:01 stays.
    Set(Data.NextAdReadyTime, std::min(Data.NextAdReadyTime, now.AddMinutes(Rest)));
    return now > Data.NextAdReadyTime;
}

void FrogJumpModel::BeginDay()
{
    Data.CurFrogJumpActivityLevel = 0;
    // The earliest date makes the frog rested at once.
    Data.NextAdReadyTime = DateTime::Min;
    SaveToLocal();
}

ItemData FrogJumpModel::Leap(bool isSeen)
{
    if (!HasLeavesLeft())
        return {};
    Analytics::Record("Frog_ad_AD", {{"level", CurFrogJumpLevel()}});
    Data.NextAdReadyTime = DateTime::Now() + TimeSpan::Minutes(Rest);
    // Raised before the prize is looked up: from level 4 the prize is that of leaf 5.
    ++Data.CurFrogJumpActivityLevel;
    SaveToLocal();
    const ItemData reward = DTFrogJumpData::Get().GetReward(CurFrogJumpLevel());
    if (!isSeen || IsCardPack(reward.type) || !HasLeavesLeft()) // to be opened, or shown when the pond closes
        RewardManager::Instance().AddNeedGetReward(reward.type, reward.num);
    else
        RewardManager::Instance().SaveRewardData(reward.type, reward.num, true);
    return reward;
}

// It may have leapt on before the store delivers: what was paid for is given all the same.
void FrogJumpModel::LeapToTheEnd(int ordered)
{
    // Ordered at 4 and by now at 6, leaves 5 and 6 are given as well. Ordered at 4 and back at 0
    // after midnight, it starts from leaf 1.
    const int from = std::min(CurFrogJumpLevel(), ordered);
    Analytics::Record("Frog_ad_Buy", {{"level", from}});
    Set(Data.CurFrogJumpActivityLevel, MaxFrogJumpLevel());
    for (int leaf = from + 1; leaf <= MaxFrogJumpLevel(); ++leaf)
        RewardManager::Instance().AddNeedGetReward({DTFrogJumpData::Get().GetReward(leaf)});
}
