#pragma once

#include "engine/core/Random.h"

#include <vector>

// Who has which face in a group of the league. None comes again before all have been dealt, and those who are going to
// stand close to each other look different. For some moments of the term it is told which place each seat will have.
std::vector<int> DealLeagueFaces(Random& chance, const std::vector<std::vector<int>>& places);
