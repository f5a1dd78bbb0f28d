/*
 * Plays one game on a copy of the start, until it is won or lost or the player finds no tap. The
 * outcome is read from the board that is left.
 */
#include "levels/judge/People.h"

#include <algorithm>

Outcome Play(const LevelRun& start, const Habits& habits, Random& random, int helps)
{
    constexpr LevelEvents (LevelRun::*boosters[])() = {&LevelRun::Grapple, &LevelRun::Magnet, &LevelRun::Shuffle};
    LevelRun run(start);
    Player player(run, habits, random);
    Outcome outcome;
    int used = 0;
    while (!run.CheckIsLose() && !run.Board().IsEmpty()) {
        TileItem* tile = player.ChooseTap();
        if (!tile)
            break;
        const int inRack = PlinketBarUtil::CountChooseTotal(run.Rack(), true);
        // One cell is left and the rack holds fewer than two tiles of this kind to go with it.
        const bool isLast = inRack == run.TileCellNum() - 1 && run.Rack().CountOf(tile->Data.TileID) < 2;
        // The booster replaces the tap. The player then chooses anew, as board and rack may have
        // changed.
        if (isLast && used < std::min(helps, 3)) {
            (run.*boosters[used++])();
            continue;
        }
        run.Tap(*tile);
        ++outcome.taps;
        outcome.fullest = std::max(outcome.fullest, PlinketBarUtil::CountChooseTotal(run.Rack(), true));
    }
    outcome.isWon = run.CheckIsWin();
    outcome.tilesLeft = run.Board().Count();
    return outcome;
}
