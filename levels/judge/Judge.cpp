/*
 * Measures a level by letting simulated people play it. Deal turns the level into a game ready to
 * play; Judge, Wins and Solvable repeat that and count. Each deal gets its own Random from the
 * seed and its number, so equal arguments give equal results.
 */
#include "levels/judge/Judge.h"

#include "game/level/model/rules/deal/KeyTiles.h"
#include "game/level/model/rules/search/WinnableDeal.h"

#include <algorithm>

LevelRun Trial::Deal(Random& random) const
{
    // Deals into a copy, so that the trial's own level stays undealt for the next deal.
    Plinket_LevelData dealt = level;
    PlinketUtil::GetNewData(dealt, {}, random);
    LevelRun run(dealt, random.Next());
    if (hasChest)
        run.MakeKeys(PlinketUtil::RandomKeyTilesByGroup(run.Board(), PlinketUtil::KeysFor(level.TotalCount()), random));
    return run;
}

Verdict Trial::Judge(int deals, uint64_t seed) const
{
    Verdict verdict;
    int won = 0;
    for (int deal = 0; deal < deals; ++deal) {
        Random random(seed * 100003 + uint64_t(deal));
        const LevelRun run = Deal(random);
        // The three habits meet the same deal, while random runs on from one game to the next.
        for (auto [habits, share] :
             {std::pair{Sloppy, &verdict.sloppy}, {Careful, &verdict.careful}, {Planner, &verdict.planner}}) {
            const Outcome outcome = Play(run, habits, random);
            *share += outcome.isWon;
            if (!outcome.isWon)
                continue;
            ++won;
            // Taps come from the last game won, whereas fullest and close are summed here and
            // averaged below.
            verdict.taps = outcome.taps;
            verdict.fullest += float(outcome.fullest);
            verdict.close += outcome.fullest == run.TileCellNum() - 1;
        }
        if (deal == 0)
            for (const TileItem& tile : run.Board())
                verdict.open += run.CanTake(tile);
    }
    for (float* share : {&verdict.sloppy, &verdict.careful, &verdict.planner})
        *share /= float(deals);
    // Without a win both sums are 0, and the 1 avoids a division by zero.
    verdict.fullest /= float(std::max(won, 1));
    verdict.close /= float(std::max(won, 1));
    return verdict;
}

float Trial::Wins(int deals, uint64_t seed, int helps) const
{
    Verdict verdict;
    for (int deal = 0; deal < deals; ++deal) {
        Random random(seed * 100003 + uint64_t(deal));
        const LevelRun run = Deal(random);
        verdict.sloppy += Play(run, Sloppy, random, helps).isWon;
        verdict.careful += Play(run, Careful, random, helps).isWon;
        verdict.planner += Play(run, Planner, random, helps).isWon;
    }
    // The verdict holds counts here, not shares. Wins is a weighted sum, so dividing afterwards
    // comes to the same: 30, 45 and 60 wins in 60 deals give 45 / 60 = 0.75.
    return verdict.Wins() / float(deals);
}

float Trial::Solvable(int deals, uint64_t seed) const
{
    int solved = 0;
    for (int deal = 0; deal < deals; ++deal) {
        Random random(seed * 100003 + uint64_t(deal));
        solved += FindWinningTaps(Deal(random), random.Next()).has_value();
    }
    return float(solved) / float(deals);
}
