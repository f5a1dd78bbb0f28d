/*
 * Compares two boards by what a person sees from above. ViewOf flattens each level into a grid of
 * half tiles that are empty, covered or open, and LikenessOf weighs the places where the two grids
 * agree against those where either shows a tile.
 */
#include "levels/judge/Likeness.h"

#include "levels/design/Sketch.h"

#include <algorithm>

namespace {

enum class Look : char { Empty, Covered, Open };
using View = std::array<Look, Columns * Columns>;

// What shows at each half tile, the board's middle always in the same place.
View ViewOf(const Plinket_LevelData& level)
{
    View view{};
    const Board board(level);
    int first = LastCell, last = 0;
    for (const Board::Spot& spot : board.spots) {
        first = std::min(first, spot.place.row);
        last = std::max(last, spot.place.row);
    }
    // Centres the rows only: tiles in rows 0 to 6 move down by 4, to rows 4 to 10.
    const int down = (LastCell - first - last) / 2;
    // Spots come from the lowest layer up, so a higher tile overwrites what lies beneath it.
    for (const Board::Spot& spot : board.spots)
        for (int corner = 0; corner < 4; ++corner)
            if (const int row = spot.place.row + down + corner / 2; row >= 0 && row < Columns)
                view[row * Columns + spot.place.column + corner % 2] =
                    spot.above.IsEmpty() ? Look::Open : Look::Covered;
    return view;
}

} // namespace

float LikenessOf(const Plinket_LevelData& one, const Plinket_LevelData& other)
{
    const View left = ViewOf(one), right = ViewOf(other);
    int same = 0, all = 0;
    for (size_t i = 0; i < left.size(); ++i) {
        const bool isOpen = left[i] == Look::Open || right[i] == Look::Open;
        const int weight = isOpen ? 3 : left[i] != right[i] ? 2 : 1; // the bright tiles draw the figure
        all += left[i] == Look::Empty && right[i] == Look::Empty ? 0 : weight;
        same += left[i] == right[i] && left[i] != Look::Empty ? weight : 0;
    }
    // Two empty boards give 0 / 1, so they do not count as alike.
    return float(same) / float(std::max(all, 1));
}
