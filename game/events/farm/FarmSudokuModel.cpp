/*
 * Joins the farm's record to the calendar and the cloud. When another save gives way to this one,
 * the bought wheat and hints are worked out anew from both, after the items themselves.
 */
#include "game/events/farm/FarmSudokuModel.h"

#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/models/ReceivedItemsModel.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/LedgerNotes.h"

MODEL(15, FarmSudokuModel)
LEDGER_NOTE(FarmSudokuModel)
REGISTER(FirebaseServiceUtil::ModelsOfEvents, 0, FarmSudokuModel,
         []() -> IServiceModel& { return FarmSudokuModel::Instance(); })
// After the items themselves.
REGISTER(FirebaseServiceUtil::PaidFor, 1, FarmSudokuModel, [](const CloudMap& givesWay) {
    FarmSudokuModel& farm = FarmSudokuModel::Instance();
    const FarmSudokuData there = farm.ReadFrom(givesWay);
    const auto keep = [&](TotalItemType type, int& here, int bought) {
        // The reference leads into farm.Data, so the stored result replaces the count in the
        // record itself.
        farm.Store(here, ReceivedItemsModel::Instance().LeftOfBought(type, here, bought, givesWay));
    };
    keep(TotalItemType::FarmSudoWheat, farm.Data.boughtWheat, there.boughtWheat);
    keep(TotalItemType::FarmSudoHint, farm.Data.boughtHints, there.boughtHints);
})

void FarmSudokuModel::FollowCalendar(DateTime now)
{
    // The schedule is decided by the task manager; the model only passes the time on.
    FarmSudokuTaskManager::EnsureSchedule(now);
}

CloudFields FarmSudokuModel::FieldsInCloud(FarmSudokuData& record)
{
    // A new field of the record stays on this phone unless it is listed here.
    return {CLOUD(record, boughtWheat), CLOUD(record, boughtHints)};
}
