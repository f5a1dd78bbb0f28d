#pragma once

#include "engine/core/Enums.h"

// What a receiver takes: most of them everything, some only what belongs to them.
ENUM(ReceiverType, None = 0, Common, Coin, Star, Gold, MergeEnergyBox, Pk)
