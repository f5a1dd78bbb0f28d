#include "game/events/farm/FarmSudokuModel.h"

#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/tools/Ledger.h"

MODEL(15, FarmSudokuModel)
LEDGER_NOTE(FarmSudokuModel)

void FarmSudokuModel::FollowCalendar(DateTime now)
{
    FarmSudokuTaskManager::EnsureSchedule(now);
}
