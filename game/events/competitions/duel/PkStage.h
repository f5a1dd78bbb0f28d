#pragma once

#include <algorithm>
#include <array>

// The four stages of a day: the stake, and gloves for a won level.
namespace PkStage {

constexpr int Last = 4;

constexpr int Stake(int stage)
{
    constexpr std::array Coins{100, 200, 500, 1000};
    return Coins[static_cast<size_t>(std::clamp(stage, 1, Last) - 1)];
}

constexpr int Gloves(int losses) // of the same level, before it was won
{
    return losses == 0 ? 10 : losses == 1 ? 5 : 2;
}

} // namespace PkStage
