#include "game/events/farm/FarmSudokuModel.h"

#include "game/tools/Ledger.h"

MODEL(15, FarmSudokuModel)
LEDGER_NOTE(FarmSudokuModel)
