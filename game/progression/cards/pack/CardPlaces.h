#pragma once

#include "engine/core/Geometry.h"

#include <vector>

// Where the cards of a pack lie: in rows of two or three, the last one in the middle.
std::vector<Vec3> CardPlaces(int count);
