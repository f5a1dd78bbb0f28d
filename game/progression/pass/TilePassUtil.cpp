/*
 * Sends the events of the pass to Analytics, with the values that TilePassModel holds at the
 * moment of the call. What is changed in the model after the call is not in the event.
 */
#include "game/progression/pass/TilePassUtil.h"

#include "game/framework/Analytics.h"
#include "game/progression/pass/TilePassModel.h"

namespace {

const TilePassModel& Pass()
{
    return TilePassModel::Instance();
}

int Season()
{
    return Pass().GetCurPeriodsIdByEndDateTime();
}

} // namespace

void TilePassUtil::RecordTilePassPurchase(const std::string& purchaseId)
{
    Analytics::Record("TilePass_Purchase",
                      {{"TaskNum", Pass().CurrentIndex()}, {"PurchaseID", purchaseId}, {"PeriodsID", Season()}});
}

void TilePassUtil::RecordTilePassCompleted()
{
    Analytics::Record("TilePass_Completed", {{"TaskNum", Pass().CurrentIndex()}, {"PeriodsID", Season()}});
}

void TilePassUtil::RecordLastChancePurchase()
{
    Analytics::Record("Last_Chance_Purchase", {{"TaskNum", Pass().CurrentIndex()}, {"PeriodsID", Season()}});
}

void TilePassUtil::RecordTilePassShow()
{
    Analytics::Record("TilePass_Show",
                      {{"TilePassOpenCount", Pass().Data.recordShowTilePassPanelCount}, {"PeriodsID", Season()}});
}

void TilePassUtil::RecordTilePassClaim()
{
    // Super is asked first: a super ticket sets IsVIP as well, so the other order would report 1
    // instead of 2.
    const int level = Pass().IsSuperVIP() ? 2 : Pass().IsVIP() ? 1 : 0;
    Analytics::Record("Pass_ItemClaim", {{"Index", Pass().CurrentIndex()}, {"PassLevel", level}});
}
