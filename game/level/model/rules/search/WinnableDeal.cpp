/*
 * Looks for deals and key tiles with which a level can be won, by playing it through on copies.
 * FindWinningTaps is the judge: it plays until one attempt wins or the tries run out. The two
 * others draw a candidate, ask the judge, and draw again up to ten times; after that the last
 * candidate stands although no win was seen. All randomness comes from the seeds handed in.
 */
#include "game/level/model/rules/search/WinnableDeal.h"

#include "game/framework/Log.h"
#include "game/level/model/rules/deal/KeyTiles.h"
#include "game/level/model/rules/search/Player.h"

namespace {

constexpr int Deals = 10;
constexpr int TriesForDeal = 40; // nearly always the first or second wins

} // namespace

// Plays again and again as somebody who knows every tile, a little differently each time.
std::optional<std::vector<int>> FindWinningTaps(const LevelRun& run, uint64_t seed, int tries)
{
    Random random(seed);
    for (int attempt = 0; attempt < tries; ++attempt) {
        // Reach runs from 3 to 14 and whim from 0.1 to 1.45. Attempt 13 has reach 4 and whim 0.55;
        // the pairs repeat after 60 attempts.
        const Habits habits{1, 3 + attempt % 12, 0.1f + 0.15f * static_cast<float>(attempt % 10), true};
        LevelRun trial(run);
        Player player(trial, habits, random);
        std::vector<int> taps;
        while (!trial.CheckIsLose() && !trial.Board().IsEmpty()) {
            TileItem* tile = player.ChooseTap();
            if (!tile)
                break;
            // Numbers are kept, not pointers, because the tiles of the trial go away with it.
            taps.push_back(tile->Number);
            trial.Tap(*tile);
        }
        if (trial.CheckIsWin())
            return taps;
    }
    return std::nullopt;
}

WinnableDeal WinnableDeal::Make(const Plinket_LevelData& level, const DealSettings& settings, uint64_t seed)
{
    WinnableDeal deal;
    Random random(seed);
    for (int i = 0; i < Deals; ++i) {
        // Dealing changes the level in place, so each round starts again from the one given.
        deal.Level = level;
        deal.ActualDdaTier = PlinketUtil::GetNewData(deal.Level, settings, random);
        if (FindWinningTaps(LevelRun(deal.Level), seed, TriesForDeal))
            return deal;
    }
    Log::Warning("[Plinket] no deal of this level was seen to be won");
    return deal;
}

TileList ChooseKeyTiles(const LevelRun& run, int count, uint64_t seed)
{
    Random random(seed);
    TileList keys;
    for (int i = 0; i < Deals; ++i) {
        keys = PlinketUtil::RandomKeyTilesByGroup(run.Board(), count, random);
        LevelRun trial(run);
        TileList same;
        // The trial has tiles of its own, so the keys are found again by number. The list returned
        // still points into run, whose tiles are not made keys here.
        for (const TileItem* key : keys)
            same.push_back(&trial.Tiles()[static_cast<size_t>(key->Number)]);
        trial.MakeKeys(same);
        if (FindWinningTaps(trial, seed, TriesForDeal))
            break;
    }
    return keys;
}
