#pragma once

#include "engine/core/Enums.h"

#include <string>

// How the player arrives on the map, or leaves it. The procedures hand it on as the machine's data "ProcedureSkipType".
ENUM(ProcedureSkipType, None = 0, MenuToMap, MenuToGame, GameToMap)

inline const std::string SkipTypeData = "ProcedureSkipType";
