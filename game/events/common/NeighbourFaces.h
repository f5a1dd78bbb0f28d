#pragma once

#include "engine/core/Random.h"

#include <vector>

// The faces of those whom the game plays, in all competitions. Nobody meets himself: the player's own is left out.
namespace NeighbourFaces {

constexpr int Count = 10; // from 0; players choose from all but the first

// One for each of so many; among nine in a row all are different. With the same chance, those who don't have to make
// room for the player look the same each time.
std::vector<int> Deal(Random& chance, int people);

} // namespace NeighbourFaces
