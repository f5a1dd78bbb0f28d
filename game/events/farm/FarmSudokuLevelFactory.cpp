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

struct Making {
    int activityLevel = 0;
    std::future<Board> board;
};
PerGame<Making> making;

Board Make(FarmSudokuLevelGenerator generator, int activityLevel)
{
    Board board = generator.TryGenerate(activityLevel);
    return board ? board : generator.TryGenerateEmergency(activityLevel);
}

Board LoadFromBuild(int activityLevel)
{
    FarmSudokuLevelFile file;
    const std::string name = FarmSudokuLevelFile::Name(activityLevel);
    std::string error;
    if (!FromJson(file, Assets::Get().LoadText(AssetKind::Data, name), &error))
        Log::Warning("{0}: {1}", name, error);
    return file.ToBoard();
}

} // namespace

void FarmSudokuLevelFactory::Warm(int activityLevel)
{
    if (making->activityLevel == activityLevel)
        return;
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
    Board board = making->board.get();
    making = Making{};
    if (!board || !board->IsPlayable()) {
        Log::Warning("FarmSudokuLevelFactory: L{0} 程序生成失败，改用包体固定关", activityLevel);
        board = LoadFromBuild(activityLevel);
    }
    return board && board->IsPlayable() ? board : std::nullopt;
}
