#pragma once

#include "engine/core/Geometry.h"

// The usual order of prizes: rows around the middle, in canvas units.
Vec3 PlaceOfReward(int index, int count);
