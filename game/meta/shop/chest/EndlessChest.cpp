/*
 * Decides when the treasure chain can be played, what each treasure is ordered as, and who gets
 * what when the week ends. Open gives a treasure and records the free ones behind it; Settle gives
 * those that were not taken and shows them. The registrations tie this to the arrival on the map,
 * to long absence and to purchases. All of it shares the state in EndlessChestModel, above all
 * CurChestId and the ids of the weeks.
 */
#include "game/meta/shop/chest/EndlessChest.h"

#include "game/data/PlayerDataComponent.h"
#include "game/data/models/EndlessChestModel.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/DTProductID.h"
#include "game/flow/ArrivalStep.h"
#include "game/flow/GameToMapRewardInterrupt.h"
#include "game/flow/LegacyRegistrar.h"
#include "game/flow/ProcessComponent.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/rewards/RewardManager.h"
#include "game/ui/GameUIComponent.h"

namespace {

EndlessChestModel& Model()
{
    return EndlessChestModel::Instance();
}

// Free ones behind a treasure that was bought come with it.
void Give(const std::vector<ItemData>& treasures)
{
    ReceivedItemsModel::Instance().CountPaid([&] { RewardManager::Instance().AddNeedGetReward(treasures); },
                                             Model().Data.IsPurchase());
}

void GiveLeftovers()
{
    Give(Model().GetRecordFreeRewards());
    Model().Balance();
}

bool IsAutoOpenDue(ProcedureSkipType)
{
    return EndlessChest::Period() && !Model().Data.IsAutoOpenPanel;
}

void AutoOpen()
{
    // Recorded before the panel is asked for, as IsAutoOpenDue goes by the model. That check also
    // makes sure there is a period whose end can be read here.
    Model().RecordAutoOpen();
    GameManager::Process().ShowUIForm(ProcessType::EndlessChestAutoOpen, "EndlessChestPanel",
                                      EndlessChest::Period()->End);
}

void SettleOnArrival()
{
    // Settle calls back in either case, after its reward panel or at once when nothing is overdue,
    // so the process is ended both ways.
    EndlessChest::Settle([] { GameManager::Process().EndProcess(ProcessType::EndlessChest); });
}

ARRIVAL_STEP(
    EndlessChest, .play = SettleOnArrival, .isDue = [](ProcedureSkipType) { return EndlessChest::IsOverdue(); },
    .holdsOffTaps = GameToMapRewardInterrupt::HoldsOffTaps, .comesOffline = true, .afterStart = 31,
    .isNewsOfDays = true, .afterLevel = 31)
ARRIVAL_STEP(EndlessChestAutoOpen, .play = AutoOpen, .isDue = IsAutoOpenDue, .rank = 12, .group = "EndlessChest",
             .turn = 3)
REGISTER(LegacyRegistrar::LongAbsence, 70, EndlessChest, [] {
    if (EndlessChest::IsOverdue())
        GiveLeftovers(); // shown with whatever else waits
})

// Bought, whether its screen is still open or not.
REGISTER(PurchaseParts::Extras, 0, EndlessTreasure, [](const std::string& layer) {
    // The text is the layer that EndlessChestPanel::Buy sends along as a number. The purchase is
    // recorded before Open, because Give asks the model whether this was a purchase.
    Model().RecordBuyChestId(DTEndlessTreasureData::Get().GetEndlessTreasureDatasById(std::stoi(layer)).ActivityID);
    EndlessChest::Open(std::stoi(layer));
})

} // namespace

std::optional<EndlessTreasurePeriod> EndlessChest::Period()
{
    const auto period = ActivityScheduleHelper::GetEndlessTreasurePeriodOrNull(DateTime::Now());
    // Without an unlocked chain or a scheduled week there is nothing to play.
    if (!Model().IsEndlessUnlock() || !period)
        return std::nullopt;
    // With week 8 running, a record of 7 and 9 keeps the 7 and loses the 9.
    if (std::erase_if(Model().Data.RecordOverActivityIds, [&](int over) { return over > period->ActivityId; }))
        Model().SaveToLocal(); // the clock was ahead, and they are still to come
    // A week recorded as over may still be played if the model can go on. It is asked only when no
    // other week waits to be settled.
    const bool isOver = Model().IsHaveOverById(period->ActivityId) && (IsOverdue() || !Model().GoOn());
    return isOver ? std::nullopt : period;
}

// Who buys for the first time pays less. What comes behind that says what it will cost then.
ProductNameType EndlessChest::ProductOf(int layer)
{
    using enum ProductNameType;
    const auto idOf = [](int chest) {
        return DTEndlessTreasureData::Get().GetEndlessTreasureDatasById(chest).ProductID;
    };
    const auto product = FromText<ProductNameType>(DTProductID::Get().GetProductNameById(idOf(layer)));
    // The lower price holds only if all layers from the current one up to this one are free. With
    // 4 and 5 free and 6 and 7 paid, a player at 4 who never bought sees the first price on 6 and
    // the usual one on 7.
    bool isFirst = GameManager::PlayerData().IsZeroBuyRank();
    for (int before = Model().Data.CurChestId; before < layer; ++before)
        isFirst = isFirst && idOf(before) <= 0;
    // A name that is no known product falls back to the small chest, without a first price.
    if (!product || !isFirst)
        return product.value_or(Endless_Chest_Small);
    return *product == Endless_Chest_Big     ? Endless_Chest_Big_First
           : *product == Endless_Chest_Small ? Endless_Chest_Small_First
                                             : *product;
}

void EndlessChest::Open(int layer)
{
    const DTEndlessTreasureData& table = DTEndlessTreasureData::Get();
    Give(table.GetEndlessTreasureDatasById(layer).RewardIdsDict());
    if (Model().Data.CurChestId != layer) // it was bought in another week, and so were the free ones behind it
        return Give(table.GetFreeRewardChest(layer + 1));
    // The free ones behind are only recorded, not given, since the player still opens them one by
    // one. GiveLeftovers hands out what remains of them.
    Model().RecordGetRewardChestId(layer);
    Model().RecordCanGetRewards(table.GetNormalFreeRewardChest(layer + 1), table.GetCardFreeRewardChest(layer + 1));
}

// --- The end of a week

bool EndlessChest::IsOverdue()
{
    const EndlessChestData& data = Model().Data;
    // The last week goes before the current one, so an unsettled week is not lost when a new one
    // begins.
    const int tracked = data.LastActivityId > 0 ? data.LastActivityId : data.ActivityId;
    const auto period = ActivityScheduleHelper::GetEndlessTreasurePeriodByActivityIdOrNull(tracked);
    const DateTime now = DateTime::Now();
    // An end that is exactly now counts as over. A week missing from the schedule is never
    // overdue, nor is one already recorded as over.
    return period && (period->End <= now || ActivityScheduleHelper::IsFromWrongClock(period->End, 5, now)) &&
           !Model().IsHaveOverById(tracked);
}

void EndlessChest::Settle(const Action& done)
{
    if (!IsOverdue())
        return done();
    // Fetched before GiveLeftovers balances the model, because the panel still needs the list. It
    // is told that these rewards are given already.
    const std::vector<ItemData> rewards = Model().GetRecordFreeRewards();
    GiveLeftovers();
    RewardManager::Instance().ShowNeedGetRewards(
        RewardPanelType::EndlessChestRewardPanel, rewards,
        {.isGiven = true, .onGetRewardComplete = done, .onCreatePanelSuccess = [] {
             GameManager::UI().HideUIForm("GlobalMaskPanel");
         }});
}
