#pragma once

#include "engine/core/Random.h"

#include <vector>

// So many kinds of tiles for a level that are easy to tell apart, among those that players have by then. A face that
// has just joined is always there.
std::vector<int> ChooseFaces(int count, int level, Random& random);
