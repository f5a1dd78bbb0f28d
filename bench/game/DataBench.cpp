/*
 * Measures what saving, a new day, event recording, table reading and a start cost for a player
 * far into the game. OldPlayer builds that state in its constructor on a running offscreen Engine
 * and Game, and flushes once at the end so that saves exist before anything is timed. Four of the
 * benchmarks make one OldPlayer ahead of the loop and repeat a single operation on it.
 * StartAfterTwoYears lets it go instead and starts new engines on the folder it leaves behind, so
 * Options, which keeps the saves, and WithoutSaves, which deletes them, must not be swapped.
 */
#include "engine/platform/Engine.h"
#include "game/Game.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/data/models/ModelRegistry.h"
#include "game/data/tables/DTBGID.h"
#include "game/data/tables/DTDecorateArea.h"
#include "game/data/tables/DTDecorateItem.h"
#include "game/data/tables/DTEndlessTreasureData.h"
#include "game/data/tables/DTHelp.h"
#include "game/data/tables/DTIdleDialogue.h"
#include "game/data/tables/DTLevelColorUnlock.h"
#include "game/data/tables/DTLevelID.h"
#include "game/data/tables/DTLevelReward.h"
#include "game/data/tables/DTLevelTypeID.h"
#include "game/data/tables/DTNotificationData.h"
#include "game/data/tables/DTProductID.h"
#include "game/data/tables/DTPropID.h"
#include "game/data/tables/DTShopPackageData.h"
#include "game/data/tables/DTTileID.h"
#include "game/data/tables/DTTotalItemType.h"
#include "game/data/tables/DTWelcomeBackReward.h"
#include "game/data/tables/RandomNamesConfig.h"
#include "game/events/competitions/league/DTPersonRankTaskData.h"
#include "game/events/progress/beanstalk/DTClimbBeanstalkScheduleData.h"
#include "game/events/progress/beanstalk/DTClimbBeanstalkTaskData.h"
#include "game/events/progress/clover/DTCollectCloverTaskData.h"
#include "game/events/progress/pinata/DTPinataScheduleData.h"
#include "game/events/seasonal/calendar/DTCalendarChallengeData.h"
#include "game/events/seasonal/frog/DTFrogJumpData.h"
#include "game/events/seasonal/town/DTChristmasSmallTownDecorateData.h"
#include "game/events/seasonal/town/DTChristmasSmallTownScheduleData.h"
#include "game/events/seasonal/town/DTChristmasSmallTownTaskData.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/decoration/DecorationModel.h"
#include "game/progression/ObjectiveTables.h"
#include "game/progression/cards/CardTables.h"
#include "game/progression/pass/DTTilePassData.h"
#include "game/progression/wheel/DTNormalTurntable.h"

#include <benchmark/benchmark.h>
#include <filesystem>
#include <memory>

// What the player owns and does. None of it may cost a frame, also after two years.

namespace {

class OldPlayer {
public:
    OldPlayer()
    {
        for (const auto& model : ModelRegistry::AllModels)
            model.what();
        player.SetNowLevel(5000);
        // Steps of 25 from 1 to 4976 make 200 recorded levels, below the current level of 5000.
        for (int level = 1; level < 5000; level += 25)
            player.RecordFirstLevelSuccess(level);
        for (int thing = 1; thing <= 600; ++thing)
            DecorationModel::Instance().Data.decorateIDTypeDic[thing] = 1;
        // 78 chapters of 8 steps give a list of 624 calls' worth of story records. Flush uses
        // chapter 79, which this loop never reaches.
        for (int chapter = 1; chapter < 79; ++chapter)
            for (int step = 0; step < 8; ++step)
                player.RecordShowStoryData(chapter, step);
        Flush();
    }

    // As when the game goes to the background.
    void Flush()
    {
        // The count goes into the values below, so each flush has something different to write
        // than the one before.
        ++count;
        DecorationModel::Instance().Data.decorateIDTypeDic[1] = count;
        DecorationModel::Instance().SaveToLocal();
        player.RecordShowStoryData(79, count % 2); // the list is written once more
        // Takes the record of the line above off again. Without this the list would grow with the
        // iterations, and later flushes would cost more than early ones.
        StoryModel::Instance().Data.RecordShowStoryIDs.pop_back();
        LevelModel::Instance().RecordEnterLevelCount();
        player.AddItemNum(TotalItemData::Coin, 1);
        player.SetCircularThreeGiftLevel(count);
        GameFrameworkEntry::GetModule<TaskManager>().ApplicationQuit();
        PlayerPrefsPro::SaveImmediate();
    }

    // Leaves the folder alone, so an Engine made from it finds whatever an earlier one saved
    // there.
    static EngineOptions Options()
    {
        EngineOptions options;
        options.window.isOffscreen = true;
        options.dataFolder = (std::filesystem::temp_directory_path() / "plinket-bench-data").string();
        return options;
    }
    static EngineOptions WithoutSaves()
    {
        // Runs while the engine member is being initialised, so the old saves are gone before the
        // Engine sees the folder. A folder that does not exist is no error.
        std::filesystem::remove_all(Options().dataFolder);
        return Options();
    }

    // The order of these members matters: the game needs the engine, and the reference to the
    // player data is taken once the game exists. On the way out the game goes before the engine.
    Engine engine{WithoutSaves()};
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
    // Ten frames pass after the initialisation and before the timing, so that work it leaves to
    // the first frames is not counted with the events.
    for (int i = 0; i < 10; ++i)
        old.engine.Frame(1 / 60.0f);
    // One iteration is 10,000 events, so a reported 5 ms would mean 0.5 µs for one event.
    for (auto _ : state)
        for (int i = 0; i < 10000; ++i)
            GameManager::Firebase().RecordMessageByEvent("Level_Win", {{"Level", i}, {"Seconds", 48.5}});
}

// The fold asks for the tables one after the other in the order of the template arguments. The
// results are dropped, as only the reading counts.
template <class... Tables> void Read(DataTableManager& manager)
{
    (manager.DataOf<Tables>(), ...);
}

void ReadTables()
{
    // A manager of its own for each call, so that tables held by the manager of an earlier call
    // cannot stand in for reading.
    DataTableManager fresh;
    Read<DTTotalItemType, DTProductID, DTShopPackageData, DTLevelID, DTLevelTypeID, DTLevelColorUnlock, DTBGID,
         DTLevelReward, DTPropID, DTTileID, DTDecorateArea, DTDecorateItem, DTHelp, DTIdleDialogue, DTNotificationData,
         DTNormalTurntable, DTPersonRankTaskData, RandomNamesConfig, DTClimbBeanstalkTaskData,
         DTClimbBeanstalkScheduleData, DTCalendarChallengeData, DTFrogJumpData, DTEndlessTreasureData,
         DTChristmasSmallTownTaskData, DTChristmasSmallTownDecorateData, DTChristmasSmallTownScheduleData,
         DTWelcomeBackReward, DTCollectCloverTaskData, DTTilePassData, DTPinataScheduleData, DTCardScheduleData,
         DTCardInfoData, DTCardSetData, DTDailyObjective, DTAllTimeObjective>(fresh);
}

void ReadAllTables(benchmark::State& state)
{
    OldPlayer old;
    for (auto _ : state)
        ReadTables();
}

// All that a start reads, up to the first picture.
void StartAfterTwoYears(benchmark::State& state)
{
    // The temporary is destroyed at the end of this statement, so its Engine and Game are gone
    // before the loop makes others on the same folder.
    std::make_unique<OldPlayer>(); // whose saves stay
    for (auto _ : state) {
        // Options and not WithoutSaves, or each start would be that of a new player. Engine and
        // game are also destroyed within the iteration, so the time includes taking them down.
        Engine engine(OldPlayer::Options());
        Game game;
        for (const auto& model : ModelRegistry::AllModels)
            model.what();
        ReadTables();
        GameManager::PlayerData().Init();
        game.Start();
        engine.Frame();
    }
}

} // namespace

BENCHMARK(FlushEverything)->Unit(benchmark::kMicrosecond);
BENCHMARK(NewDay)->Unit(benchmark::kMicrosecond);
BENCHMARK(TenThousandEvents)->Unit(benchmark::kMillisecond);
BENCHMARK(ReadAllTables)->Unit(benchmark::kMillisecond);
// Real time, because a start also waits for things that cost this thread no CPU time, such as the
// disk.
BENCHMARK(StartAfterTwoYears)->Unit(benchmark::kMillisecond)->Iterations(5)->UseRealTime();
