/*
 * Translates rack and board into the plain counts and lists that the difficulty works with, and
 * tells from the grid whether a tile is wholly hidden. The grid is half a tile fine, so each tile
 * spans two rows and two columns of cells.
 */
#include "game/level/model/rules/difficulty/DdaBoardQueryUtil.h"

#include "game/level/model/rules/board/BoardGeometry.h"

#include <algorithm>

namespace DdaBoardQueryUtil {

std::map<int, int> ExtractSlotCounts(const ChooseBar& rack)
{
    std::map<int, int> counts;
    for (const ChooseBar::Group& group : rack)
        counts[group.TileID] = group.Count();
    return counts;
}

std::vector<int> ExtractVisibleTileIDs(const TileMap& board)
{
    std::vector<int> ids;
    for (const TileItem& tile : board)
        if (!tile.IsBeCover())
            ids.push_back(tile.Data.TileID);
    return ids;
}

bool IsCompletelyInvisible(const TileItem& tile)
{
    using PlinketUtil::Columns;
    std::array<bool, 4> isHidden{};
    // The quarters hidden by all upper tiles are added up, so two tiles that each hide one half
    // are enough. With nothing above, the result is false.
    for (TilePlace upper : tile.Data.BeCoverIndexs) {
        const std::array<bool, 4> covered = ComputeCoveredCells(upper.MapID / Columns, upper.MapID % Columns,
                                                                tile.Data.MapID / Columns, tile.Data.MapID % Columns);
        for (size_t quarter = 0; quarter < 4; ++quarter)
            isHidden[quarter] |= covered[quarter];
    }
    return std::ranges::all_of(isHidden, [](bool is) { return is; });
}

std::array<bool, 4> ComputeCoveredCells(int upperRow, int upperCol, int targetRow, int targetCol)
{
    std::array<bool, 4> covered{};
    for (int quarter = 0; quarter < 4; ++quarter) {
        // Position of the quarter within the upper tile; 0 or 1 both ways means covered. With the
        // upper tile at row 4 and the target at row 5 in the same column, the top quarters give
        // row 1 and are covered, the bottom ones give row 2 and are not.
        const int row = targetRow + quarter / 2 - upperRow, column = targetCol + quarter % 2 - upperCol;
        covered[static_cast<size_t>(quarter)] = row >= 0 && row <= 1 && column >= 0 && column <= 1;
    }
    return covered;
}

} // namespace DdaBoardQueryUtil
