#pragma once

#include "engine/core/Random.h"

// Chance in everything but the levels: names of robots, prizes of wheels, who chats on the map. What must be repeatable
// has a generator of its own.
Random& Dice();
