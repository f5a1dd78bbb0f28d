/*
 * Draws 32-bit numbers from a 64-bit state and scales them to ranges; equal seeds give equal
 * sequences.
 */
#include "engine/core/Random.h"

#include <optional>
#include <random>

namespace {

std::optional<Random> repeated; // in place of entropy

} // namespace

// Splitmix64: passes the usual tests of randomness and needs one word of state.

Random::Random(uint64_t seed) : state(seed) {}

void Random::Repeat(uint64_t seed)
{
    repeated.emplace(seed);
}

Random Random::FromEntropy()
{
    // Each generator gets its own seed from the repeated one, so the order of creation counts.
    if (repeated)
        return Random(repeated->Next());
    std::random_device device;
    return Random(static_cast<uint64_t>(device()) << 32 | device());
}

uint32_t Random::Next()
{
    uint64_t z = (state += 0x9e3779b97f4a7c15);
    z = (z ^ (z >> 30)) * 0xbf58476d1ce4e5b9;
    z = (z ^ (z >> 27)) * 0x94d049bb133111eb;
    return static_cast<uint32_t>((z ^ (z >> 31)) >> 32);
}

int Random::Range(int from, int to)
{
    if (to <= from)
        return from;
    uint64_t span = static_cast<uint64_t>(static_cast<int64_t>(to) - from);
    // For 10 to 16 the span is 6; a draw of 2^31 scales to 3, giving 13.
    return static_cast<int>(from + static_cast<int64_t>(Next() * span >> 32));
}

float Random::Range(float from, float to)
{
    return from + (to - from) * Unit();
}

float Random::Unit()
{
    // 24 bits fit a float exactly; with all 32 the largest would round to 1.
    return static_cast<float>(Next() >> 8) / 16777216.0f;
}
