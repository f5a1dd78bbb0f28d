/*
 * Keeps one board in the making on a thread of its own, so that the game need not wait for it.
 * Warm starts the work for a level, IsReady starts it too and then polls, and Create takes the
 * result and empties the slot for the next level. What was made is used only if it is playable;
 * otherwise the level's file from the build is tried, and if that will not do either, the caller
 * gets no board.
 */
#include "game/events/farm/FarmSudokuLevelFactory.h"

#include "engine/assets/Assets.h"
#include "engine/core/Json.h"
#include "game/events/farm/puzzle/FarmSudokuLevelFile.h"
#include "game/events/farm/puzzle/FarmSudokuLevelGenerator.h"
#include "game/framework/Log.h"
#include "game/framework/PerGame.h"

#include <chrono>
#include <future>

namespace {

using Board = std::optional<FarmSudokuLevelData>;

// What the worker hands back. The board is empty if both attempts failed, and isEmergency is true
// in that case, too.
struct Made {
    Board board;
    bool isEmergency = false;
    int milliseconds = 0;
};
// Level 0 marks an empty slot: its future holds nothing and must not be asked.
struct Making {
    int activityLevel = 0;
    std::future<Made> board;
};
PerGame<Making> making;

// Runs on the worker, so it takes the generator by value and leaves the slot alone.
Made Make(FarmSudokuLevelGenerator generator, int activityLevel)
{
    const int start = FarmSudokuLevelGenerator::MillisecondsOfThread();
    Made made{generator.TryGenerate(activityLevel)};
    made.isEmergency = !made.board;
    if (made.isEmergency)
        made.board = generator.TryGenerateEmergency(activityLevel);
    made.milliseconds = FarmSudokuLevelGenerator::MillisecondsOfThread() - start;
    return made;
}

// How well devices keep up: the boards of those that do not may have several solutions.
void Tell(const Made& made, int activityLevel)
{
    if (made.isEmergency)
        Log::Warning("FarmSudokuLevelFactory: L{0} TryGenerate 失败或超时，改紧急结构盘 ms={1}", activityLevel,
                     made.milliseconds);
    else
        Log::Info("[FarmSudokuLevelFactory] Create L{0} generated ms={1}", activityLevel, made.milliseconds);
}

Board LoadFromBuild(int activityLevel)
{
    FarmSudokuLevelFile file;
    const std::string name = FarmSudokuLevelFile::Name(activityLevel);
    std::string error;
    // A file that can't be read is only logged; Create then judges whatever board comes of it.
    if (!FromJson(file, Assets::Get().LoadText(AssetKind::Data, name), &error))
        Log::Warning("{0}: {1}", name, error);
    return file.ToBoard();
}

} // namespace

void FarmSudokuLevelFactory::Warm(int activityLevel)
{
    // The same level again leaves the running work as it is, which is why IsReady may be called
    // over and over.
    if (making->activityLevel == activityLevel)
        return;
    // A future from std::async waits for its task when it is dropped: asking for level 5 while 4
    // is still being made holds the caller until 4 is done.
    making = Making{activityLevel, std::async(std::launch::async, Make, FarmSudokuLevelGenerator(Random::FromEntropy()),
                                              activityLevel)};
}

bool FarmSudokuLevelFactory::IsReady(int activityLevel)
{
    Warm(activityLevel);
    return making->board.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

Board FarmSudokuLevelFactory::Create(int activityLevel)
{
    Warm(activityLevel);
    // Blocks until the worker is done. A future gives its result only once, so the slot is emptied
    // right after; else the next Warm for this level would find a spent one.
    const Made made = making->board.get();
    making = Making{};
    Tell(made, activityLevel);
    Board board = made.board;
    if (!board || !board->IsPlayable()) {
        Log::Warning("FarmSudokuLevelFactory: L{0} 程序生成失败，改用包体固定关", activityLevel);
        board = LoadFromBuild(activityLevel);
    }
    if (board && board->IsPlayable())
        return board;
    Log::Error("FarmSudokuLevelFactory: L{0} 无合法程序盘且固定关未就绪。", activityLevel);
    return std::nullopt;
}
