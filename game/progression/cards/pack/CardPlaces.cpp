/*
 * Works out the card positions in centred rows around the origin, from the top down; no cards give
 * an empty list.
 */
#include "game/progression/cards/pack/CardPlaces.h"

#include <algorithm>

std::vector<Vec3> CardPlaces(int count)
{
    constexpr float RowHeight = 490;
    const int columns = count > 4 ? 3 : 2;
    const int rows = (count + columns - 1) / columns;
    const float apart = columns == 3 ? 355 : count == 2 ? 380 : 360;
    std::vector<Vec3> places;
    for (int i = 0; i < count; ++i) {
        const int row = i / columns;
        const int inThisRow = std::min(columns, count - row * columns);
        // Of 5 cards the second row holds 2: x is -0.5 and 0.5, thus 177.5 to either side, and y
        // is -245.
        const float x = static_cast<float>(i % columns) - static_cast<float>(inThisRow - 1) / 2;
        const float y = static_cast<float>(rows - 1) / 2 - static_cast<float>(row);
        places.emplace_back(x * apart, y * RowHeight);
    }
    return places;
}
