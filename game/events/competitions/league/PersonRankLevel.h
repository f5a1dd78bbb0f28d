#pragma once

#include "engine/core/Enums.h"

// The four leagues. The best of a term go one up.
ENUM(PersonRankLevel, Bronze, Silver, Gold, Supreme)
