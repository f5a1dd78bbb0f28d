/*
 * Works out where one of count prizes stands around the middle. Up to twelve take fixed rows from
 * a table, more go on two curved lines.
 */
#include "game/rewards/RewardPlaces.h"

#include <cmath>
#include <vector>

namespace {

struct Row {
    int count;
    float apart;
    float y;
};

// The index is the count, and the row counts in an entry must add up to it, or the last prizes
// land in the middle.
const std::vector<Row> Rows[] = {
    {},
    {{1, 0, 0}},
    {{2, 340, 0}},
    {{3, 310, 0}},
    {{2, 360, 180}, {2, 360, -180}},
    {{3, 310, 150}, {2, 320, -150}},
    {{3, 310, 150}, {3, 310, -150}},
    {{2, 320, 270}, {3, 310, 0}, {2, 320, -270}},
    {{3, 300, 270}, {3, 300, 0}, {2, 340, -270}},
    {{3, 300, 270}, {3, 300, 0}, {3, 300, -270}},
    {{3, 270, 260}, {4, 260, 0}, {3, 270, -260}},
    {{3, 270, 260}, {4, 260, 0}, {4, 260, -260}},
    {{4, 260, 260}, {4, 260, 0}, {4, 260, -260}},
};

// Three give -1, 0, 1; two give -0.5, 0.5.
float FromMiddle(int index, int count)
{
    return static_cast<float>(index) - static_cast<float>(count - 1) / 2;
}

// More than rows can hold: five in an upper bow, the rest in a lower one.
Vec3 PlaceInBows(int index, int count)
{
    constexpr int Upper = 5;
    if (index < Upper) {
        const float steps[] = {-2, -1.1f, 0, 1.1f, 2};
        return {200 * steps[index], 300 * std::cos(0.65f * steps[index])};
    }
    const int lower = count - Upper;
    const float step = FromMiddle(index - Upper, lower);
    return {step * (lower % 2 ? 180.0f : 210.0f), 200 * std::cos(step) - 260};
}

} // namespace

Vec3 PlaceOfReward(int index, int count)
{
    if (count >= static_cast<int>(std::size(Rows)))
        return PlaceInBows(index, count);
    // Prize 4 of 5: the first row takes 3, index 1 remains, so x is 0.5 * 320 = 160 and y -150.
    for (const Row& row : Rows[count]) {
        if (index < row.count)
            return {FromMiddle(index, row.count) * row.apart, row.y};
        index -= row.count;
    }
    return {};
}
