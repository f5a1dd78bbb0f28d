#pragma once

#include <cstdint>

// How often this program has asked for memory. A steady frame asks for none.
uint64_t AllocationsSoFar();
