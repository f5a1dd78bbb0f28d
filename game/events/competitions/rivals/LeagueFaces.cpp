/*
 * Deals one face to each seat in turn, choosing from those left the one least close to its earlier
 * holders.
 */
#include "game/events/competitions/rivals/LeagueFaces.h"

#include "game/events/common/NeighbourFaces.h"

#include <algorithm>
#include <cstdlib>

// Needs at least one list in places, and each must cover all seats of the first.
std::vector<int> DealLeagueFaces(Random& chance, const std::vector<std::vector<int>>& places)
{
    constexpr int Close = 6; // rows that are seen at once
    const std::vector<int> faces = NeighbourFaces::Deal(chance, NeighbourFaces::Count - 1);
    std::vector<int> dealt, left;
    for (size_t seat = 0; seat < places.front().size(); ++seat) {
        const auto closeness = [&](int face) {
            // The same face two places away adds 6 - 2 = 4; from six places on it adds nothing.
            int sum = 0;
            for (const std::vector<int>& list : places)
                for (size_t other = 0; other < seat; ++other)
                    if (dealt[other] == face)
                        sum += std::max(0, Close - std::abs(list[seat] - list[other]));
            return sum;
        };
        if (left.empty())
            left = faces;
        const auto face = std::ranges::min_element(left, {}, closeness);
        dealt.push_back(*face);
        left.erase(face);
    }
    return dealt;
}
