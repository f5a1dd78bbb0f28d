#pragma once

#include <algorithm>
#include <array>

// How many medals a won level brings: the more, the more levels were won in a row.
struct MedalBonus {
    static constexpr std::array Steps{1, 2, 4, 6, 10};
    static constexpr int Last = static_cast<int>(Steps.size()) - 1;

    static constexpr int Of(int step) { return Steps[static_cast<size_t>(std::clamp(step, 0, Last))]; }
    static constexpr int After(int step) { return std::min(step + 1, Last); } // a win
};
