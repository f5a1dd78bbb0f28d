/*
 * Times the rules of a level without engine frames or a screen: finding a winnable deal, and
 * moving all tiles of a deal into the rack. BakedContent has to be alive before LevelFile is
 * called, since that reads the level through Assets.
 */
#include "game/level/model/rules/search/WinnableDeal.h"
#include "tests/BakedContent.h"

#include <benchmark/benchmark.h>

namespace {

Plinket_LevelData LevelFile(int number)
{
    return Plinket_LevelData::FromJson(Assets::Get().LoadText(AssetKind::Level, "Level/" + std::to_string(number)));
}

// A deal that can be won has to be found within the frame in which a level is entered.
void DealOfALevelThatCanBeWon(benchmark::State& state)
{
    BakedContent content;
    const Plinket_LevelData level = LevelFile(static_cast<int>(state.range(0)));
    uint64_t seed = 0;
    // Another seed for each iteration, from 1 upwards, so the result is an average over many deals
    // and not the luck of one.
    for (auto _ : state)
        benchmark::DoNotOptimize(WinnableDeal::Make(level, {}, ++seed));
}
BENCHMARK(DealOfALevelThatCanBeWon)->Arg(57)->Arg(400)->Unit(benchmark::kMicrosecond);

void WholeGameWithoutAScreen(benchmark::State& state)
{
    BakedContent content;
    Random random(1);
    Plinket_LevelData level = LevelFile(57);
    // Dealt once with a fixed seed, so all iterations play the same tiles.
    PlinketUtil::GetNewData(level, {}, random);
    int64_t taps = 0;
    for (auto _ : state) {
        LevelRun run(level);
        for (int tile = run.TotalNum() - 1; tile >= 0; --tile, ++taps) // from the top
            benchmark::DoNotOptimize(run.MoveIntoRack(run.Tiles()[static_cast<size_t>(tile)]));
    }
    // The taps of all iterations together, from which the library reports taps per second.
    state.SetItemsProcessed(taps);
}
BENCHMARK(WholeGameWithoutAScreen)->Unit(benchmark::kMicrosecond);

} // namespace
