#include "engine/platform/Engine.h"
#include "game/Game.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/models/ModelRegistry.h"
#include "game/data/tables/DTEndlessTreasureData.h"
#include "game/data/tables/DTLevelID.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/data/tables/RandomNamesConfig.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/decoration/DecorationModel.h"

#include <benchmark/benchmark.h>
#include <filesystem>

// What the player owns and does. None of it may cost a frame, also after two years.

namespace {

class OldPlayer {
public:
    OldPlayer()
    {
        for (const auto& model : ModelRegistry::AllModels)
            model.what();
        player.SetNowLevel(5000);
        for (int level = 1; level < 5000; level += 25)
            player.RecordFirstLevelSuccess(level);
        for (int thing = 1; thing <= 600; ++thing)
            DecorationModel::Instance().Data.decorateIDTypeDic[thing] = 1;
        for (int chapter = 1; chapter < 79; ++chapter)
            for (int step = 0; step < 8; ++step)
                player.RecordShowStoryData(chapter, step);
        Flush();
    }

    // As when the game goes to the background.
    void Flush()
    {
        DecorationModel::Instance().SaveToLocal();
        player.SetNowLevel(player.NowLevel());
        player.RecordTodayPackShowTimes("Bench", ++count);
        GameFrameworkEntry::GetModule<TaskManager>().ApplicationQuit();
        PlayerPrefsPro::SaveImmediate();
    }

    static EngineOptions Options()
    {
        EngineOptions options;
        options.window.isOffscreen = true;
        options.dataFolder = (std::filesystem::temp_directory_path() / "plinket-bench-data").string();
        std::filesystem::remove_all(options.dataFolder);
        return options;
    }

    Engine engine{Options()};
    Game game;
    PlayerDataComponent& player = GameManager::PlayerData();
    int count = 0;
};

void FlushEverything(benchmark::State& state)
{
    OldPlayer old;
    for (auto _ : state)
        old.Flush();
}

void NewDay(benchmark::State& state)
{
    OldPlayer old;
    for (auto _ : state)
        old.player.NewDayEvent();
}

void TenThousandEvents(benchmark::State& state)
{
    OldPlayer old;
    GameManager::Firebase().InitFirebaseApp();
    for (int i = 0; i < 10; ++i)
        old.engine.Frame(1 / 60.0f);
    for (auto _ : state)
        for (int i = 0; i < 10000; ++i)
            GameManager::Firebase().RecordMessageByEvent("Level_Win", {{"Level", i}, {"Seconds", 48.5}});
}

// The four largest; the others are a few rows each.
void ReadTables(benchmark::State& state)
{
    OldPlayer old;
    for (auto _ : state) {
        DataTableManager fresh;
        fresh.DataOf<DTLevelID>();
        fresh.DataOf<DTShopPackageData>();
        fresh.DataOf<DTEndlessTreasureData>();
        fresh.DataOf<RandomNamesConfig>();
    }
}

} // namespace

BENCHMARK(FlushEverything)->Unit(benchmark::kMicrosecond);
BENCHMARK(NewDay)->Unit(benchmark::kMicrosecond);
BENCHMARK(TenThousandEvents)->Unit(benchmark::kMillisecond);
BENCHMARK(ReadTables)->Unit(benchmark::kMillisecond);
