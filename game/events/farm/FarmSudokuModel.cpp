#include "game/events/farm/FarmSudokuModel.h"

#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/LedgerNotes.h"

MODEL(15, FarmSudokuModel)
LEDGER_NOTE(FarmSudokuModel)
REGISTER(FirebaseServiceUtil::ModelsOfEvents, 0, FarmSudokuModel,
         []() -> IServiceModel& { return FarmSudokuModel::Instance(); })
// What was bought on either phone may be among what the player keeps.
REGISTER(FirebaseServiceUtil::PaidFor, 0, FarmSudokuModel, [](const CloudMap& givesWay) {
    FarmSudokuModel& farm = FarmSudokuModel::Instance();
    const FarmSudokuData here = farm.Data;
    farm.ReadServiceData(givesWay)();
    farm.Store(farm.Data.boughtWheat, std::max(farm.Data.boughtWheat, here.boughtWheat));
    farm.Store(farm.Data.boughtHints, std::max(farm.Data.boughtHints, here.boughtHints));
})

void FarmSudokuModel::FollowCalendar(DateTime now)
{
    FarmSudokuTaskManager::EnsureSchedule(now);
}

CloudFields FarmSudokuModel::FieldsInCloud(FarmSudokuData& record)
{
    return {CLOUD(record, boughtWheat), CLOUD(record, boughtHints)};
}
