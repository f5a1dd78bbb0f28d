/*
 * Copies the board under way into the data of FarmSudokuModel and builds it again from there. Save
 * flattens the level and the player's marks into plain fields and stores them; TryLoad goes the
 * other way and checks the result before it hands it over. The stored activity level tells which
 * level the board belongs to, and 0 there means that none is kept.
 */
#include "game/events/farm/FarmSudokuBoardProgress.h"

#include "game/events/farm/FarmSudokuModel.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"
#include "game/framework/Log.h"

#include <algorithm>

void FarmSudokuBoardProgress::Save(int activityLevel, const FarmSudokuBoard& board)
{
    FarmSudokuModel& model = FarmSudokuModel::Instance();
    const FarmSudokuLevelData& level = board.Level();
    model.Data.boardProgressLevel = activityLevel;
    model.Data.boardSize = level.size;
    model.Data.boardRegions = level.regions;
    model.Data.boardAnimals = level.animals;
    // The solution is kept as two lists in step, one of rows and one of columns, which TryLoad
    // pairs up again.
    model.Data.boardSolutionR.clear();
    model.Data.boardSolutionC.clear();
    for (const FarmSudokuCellPos& cell : level.solution) {
        model.Data.boardSolutionR.push_back(cell.r);
        model.Data.boardSolutionC.push_back(cell.c);
    }
    model.Data.playerBoardStates = board.States();
    model.Data.boardPraiseCount = board.PraiseCount();
    model.SaveToLocal();
}

bool FarmSudokuBoardProgress::HasSaveFor(int activityLevel)
{
    return FarmSudokuModel::Instance().Data.boardProgressLevel == activityLevel;
}

std::optional<FarmSudokuBoard> FarmSudokuBoardProgress::TryLoad(int activityLevel)
{
    const FarmSudokuData& data = FarmSudokuModel::Instance().Data;
    if (!HasSaveFor(activityLevel))
        return std::nullopt;
    FarmSudokuLevelData level{data.boardSize, data.boardRegions, data.boardAnimals, {}};
    // Only this copy gets the migrated ids; the stored ones stay as they are until the next Save.
    std::ranges::transform(level.animals, level.animals.begin(), FarmSudokuAnimalCatalog::MigrateId);
    for (size_t i = 0; i < std::min(data.boardSolutionR.size(), data.boardSolutionC.size()); ++i)
        level.solution.push_back({data.boardSolutionR[i], data.boardSolutionC[i]});
    if (level.IsPlayable())
        if (FarmSudokuBoard board(std::move(level), data.playerBoardStates, data.boardPraiseCount); board.CanBeSolved())
            return board;
    Log::Warning("FarmSudokuBoardProgress: L{0} 未打完存档结构不合法，重刷本关。", activityLevel);
    // Otherwise HasSaveFor would go on answering true for a board that cannot be loaded.
    Clear();
    return std::nullopt;
}

void FarmSudokuBoardProgress::Clear()
{
    FarmSudokuModel& model = FarmSudokuModel::Instance();
    // With no board kept there is nothing to wipe, and the write is spared.
    if (model.Data.boardProgressLevel > 0)
        Save(0, FarmSudokuBoard({}));
}
