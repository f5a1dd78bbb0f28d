#include "game/events/farm/FarmSudokuModel.h"

MODEL(15, FarmSudokuModel)
