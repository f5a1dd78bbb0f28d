#include "game/events/farm/FarmSudokuModel.h"

#include "game/framework/LedgerNotes.h"

MODEL(15, FarmSudokuModel)
LEDGER_NOTE(FarmSudokuModel)
