#include "game/events/farm/FarmSudokuModel.h"

#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/LedgerNotes.h"

MODEL(15, FarmSudokuModel)
LEDGER_NOTE(FarmSudokuModel)

void FarmSudokuModel::FollowCalendar(DateTime now)
{
    FarmSudokuTaskManager::EnsureSchedule(now);
}
