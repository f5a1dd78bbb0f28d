// What buying a ticket for the season pass gives, wherever it was bought. A ticket is for the season in which it was
// ordered, and the store may deliver it when the next one runs: then it brings that season's whole golden side, and
// opens nothing.

#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/data/tables/DTProductID.h"
#include "game/meta/shop/PurchaseParts.h"
#include "game/progression/pass/TilePassModel.h"
#include "game/progression/pass/TilePassUtil.h"
#include "game/rewards/RewardManager.h"

#include <algorithm>

namespace {

constexpr const char* LastChance = "TilePassLastChance";
constexpr int Coins = 1000, HeadStart = 100;

TilePassModel& Pass()
{
    return TilePassModel::Instance();
}

bool IsOfPastSeason(const std::string& season)
{
    return Cells::ToInt(season).value_or(Pass().GetCurPeriodsIdByEndDateTime()) !=
           Pass().GetCurPeriodsIdByEndDateTime();
}

void Give(ProductNameType product, const PurchaseExtra& order, bool isSuper, int coins)
{
    if (order.name != LastChance) // it has a report of its own
        TilePassUtil::RecordTilePassPurchase(DTProductID::Get().GetProductID(product));
    RewardManager::Instance().AddNeedGetReward(TotalItemData::Coin, coins);
    if (IsOfPastSeason(order.details))
        return;
    // A second one: its payment was pending when the first was bought. It is worth as much, and takes nothing from
    // that.
    if (Pass().IsVIP() && product != ProductNameType::Super_VIP_Discount && !Pass().IsSeasonOver())
        RewardManager::Instance().AddNeedGetReward(Pass().WholeVIPTrack(Pass().GetCurPeriodsIdByEndDateTime()));
    Pass().SetIsVIP(true);
    if (isSuper) {
        Pass().SetIsSuperVIP(true);
        Pass().SetTotalTargetNum(Pass().TotalTargetNum() + HeadStart);
    }
}

REGISTER(PurchaseParts::Grants, 0, VIP_Pass,
         [](const PurchaseExtra& order) { Give(ProductNameType::VIP_Pass, order, false, Coins); })
REGISTER(PurchaseParts::Grants, 0, Super_VIP,
         [](const PurchaseExtra& order) { Give(ProductNameType::Super_VIP, order, true, Coins); })
REGISTER(PurchaseParts::Grants, 0, Super_VIP_Discount,
         [](const PurchaseExtra& order) { Give(ProductNameType::Super_VIP_Discount, order, true, 0); })

void GiveGoldenSide(const std::string& season)
{
    RewardManager::Instance().AddNeedGetReward(Pass().TakeWholeVIPTrack(Cells::ToInt(season).value_or(0)));
}

REGISTER(PurchaseParts::Extras, 0, TilePassTicket, [](const std::string& season) {
    if (IsOfPastSeason(season) || Pass().IsSeasonOver())
        GiveGoldenSide(season);
})

// On the last evening a ticket opens the whole golden side, as far as the player has come or not.
REGISTER(PurchaseParts::Extras, 0, TilePassLastChance, [](const std::string& season) {
    TilePassUtil::RecordLastChancePurchase();
    GiveGoldenSide(season);
})

void GoOnInSeason(DateTime end)
{
    if (Pass().IsSeasonOver())
        RewardManager::Instance().AddNeedGetReward(Pass().CloseSeason());
    Pass().SetEndTime(end);
    Pass().SetShowedStartMenu(true);
}

// Of two phones one gives way. A ticket that was bought there holds for the rest of its season, and when the other one
// still stands in the season before, that is paid and over.
void KeepTicket(const CloudMap& givesWay)
{
    const MySelf::Model::TilePassData there = Pass().ReadFrom(givesWay);
    const bool isOn = there.endTime > DateTime::Now().AddDays(1); // in all time zones
    const int paidStops = isOn ? Pass().PaidStops(there) : 0;     // by a clock that was ahead; the rest is to come
    if (!there.isVIP || (Pass().IsPaid(there) && paidStops == 0))
        return;
    const bool isOver = !isOn && there.endTime < std::max(DateTime::Now(), Pass().EndTime());
    if (isOver && there.endTime != Pass().EndTime()) // no end is to come here that pays
        return ReceivedItemsModel::Instance().LeaveOut(
            [&] { RewardManager::Instance().AddNeedGetReward(Pass().TakeMissedVIPTrack(there)); });
    if (isOn || there.endTime > Pass().EndTime())
        GoOnInSeason(there.endTime);
    if (there.isSuperVIP && !Pass().IsSuperVIP()) {
        Pass().SetIsSuperVIP(true);
        Pass().SetTotalTargetNum(Pass().TotalTargetNum() + HeadStart);
    }
    for (int stop = 0; stop < paidStops; ++stop)
        for (const std::string& prize : {Pass().FreeRewardKey(stop), Pass().VipRewardKey(stop)})
            Pass().AddRewardGetStatus(prize);
    if (!Pass().IsVIP()) // what it has opened there went with that garden, and can be taken here
        Pass().SetTotalTargetNum(std::max(Pass().TotalTargetNum(), there.totalTargetNum));
    Pass().SetIsVIP(true);
}
REGISTER(FirebaseServiceUtil::PaidFor, 0, TilePassTicket, KeepTicket)

// Its season may be over as well.
REGISTER(FirebaseServiceUtil::PaidFor, 0, TilePassPrizes, [](const CloudMap& givesWay) {
    ItemCounts prizes;
    for (const ItemData& prize : Pass().TakeSpentVIPTracks(Pass().ReadFrom(givesWay)))
        prizes[prize.type.Type()] += prize.num;
    ReceivedItemsModel::Instance().Keep(prizes, givesWay);
})

} // namespace
