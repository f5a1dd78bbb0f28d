#pragma once

#include "levels/design/Motif.h"

// The best of several boards with this motif, with as many kinds as the goal needs.
Sketch FindBest(const Motif& motif, const Stage& stage, uint64_t seed);
