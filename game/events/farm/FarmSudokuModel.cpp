#include "game/events/farm/FarmSudokuModel.h"

MODEL(15, FarmSudokuModel)

const std::vector<std::string>& FarmSudokuModel::UnlockedAnimals()
{
    if (Data.unlockedAnimals.empty())
        Data.unlockedAnimals = FarmSudokuData().unlockedAnimals;
    return Data.unlockedAnimals;
}

void FarmSudokuModel::WriteBoardProgress(const BoardProgress& board)
{
    Data.boardProgressLevel = board.level;
    Data.boardSize = board.size;
    Data.boardRegions = board.regions;
    Data.boardAnimals = board.animals;
    Data.boardSolutionR = board.solutionRows;
    Data.boardSolutionC = board.solutionColumns;
    Data.playerBoardStates = board.playerStates;
    Data.boardPraiseCount = board.praiseCount;
    SaveToLocal();
}

void FarmSudokuModel::ClearBoardProgress()
{
    if (Data.boardProgressLevel > 0 || !Data.playerBoardStates.empty())
        WriteBoardProgress({});
}
