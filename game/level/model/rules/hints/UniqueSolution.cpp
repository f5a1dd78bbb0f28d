/*
 * Plays each open tile as the next tap, in lists alone, and adds up the threes it makes possible,
 * with one slot less for the tap itself.
 */
#include "game/level/model/rules/hints/UniqueSolution.h"

#include "game/level/model/rules/hints/PlinketEliminateUtil.h"

using namespace PlinketEliminateUtil;

bool CheckUniqueSolution(const LevelRun& run)
{
    const TileList rack = RackTiles(run), open = OpenTiles(run);
    const int free = run.TileCellNum() - static_cast<int>(rack.size());
    if (!GetEliminatableIds(rack, open, free).empty())
        return false;
    int ways = 0;
    for (TileItem* taken : open) {
        TileList choose = rack, candidates = FreedBy(*taken, run);
        choose.push_back(taken);
        for (TileItem* tile : open)
            if (tile != taken)
                candidates.push_back(tile);
        int threes = 0;
        GetEliminatableIds(choose, candidates, free - 1, threes);
        // Threes are counted, not taps: a single tap that opens two is already too many.
        if ((ways += threes) > 1)
            return false;
    }
    return ways == 1;
}
