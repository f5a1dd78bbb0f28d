/*
 * Turns a board into nested rows and JSON text, and such rows back into a board. Of splits the
 * flat lists and adds what the catalog knows of the level, ToText writes it all out, and ToBoard
 * checks the rows and flattens them again. The level and the unlock entries have no influence on
 * the board that ToBoard returns.
 */
#include "game/events/farm/puzzle/FarmSudokuLevelFile.h"

#include "engine/core/Format.h"
#include "engine/core/Json.h"
#include "game/events/farm/puzzle/FarmSudokuAnimalCatalog.h"

namespace {

template <class T> std::vector<std::vector<T>> InRows(const std::vector<T>& cells, int size)
{
    std::vector<std::vector<T>> rows;
    // Needs a size above 0 that divides the number of cells, or the iterator would miss the end.
    // 16 cells of size 4 make 4 rows.
    for (auto row = cells.begin(); row != cells.end(); row += size)
        rows.emplace_back(row, row + size);
    return rows;
}

template <class T> std::string RowByRow(const std::vector<std::vector<T>>& rows)
{
    std::string text = "[";
    // Only the bracket is there before the first row, so a longer text means that a comma is due.
    for (const std::vector<T>& row : rows)
        text += (text.size() > 1 ? ",\n" : "\n") + ToJson(row);
    return text + "]";
}

} // namespace

FarmSudokuLevelFile FarmSudokuLevelFile::Of(int activityLevel, const FarmSudokuLevelData& board)
{
    return {activityLevel,
            board.size,
            FarmSudokuAnimalCatalog::KnownBefore(activityLevel),
            FarmSudokuAnimalCatalog::GetUnlockAtLevel(activityLevel),
            InRows(board.regions, board.size),
            board.solution,
            InRows(board.animals, board.size)};
}

std::optional<FarmSudokuLevelData> FarmSudokuLevelFile::ToBoard() const
{
    // A negative size becomes 0 and is refused below, instead of wrapping round to a huge number.
    const auto size = static_cast<size_t>(std::max(boardSize, 0));
    if (size < 1 || regions.size() < size)
        return std::nullopt;
    // Colours start empty because they are appended; animals have their full length because they
    // are set by index.
    FarmSudokuLevelData board{boardSize, {}, std::vector<std::string>(size * size), solution};
    for (size_t r = 0; r < size; ++r) {
        // A short row of colours refuses the whole board, while extra entries are ignored.
        if (regions[r].size() < size)
            return std::nullopt;
        board.regions.insert(board.regions.end(), regions[r].begin(), regions[r].begin() + boardSize);
        // Missing animals are allowed and leave their beds empty.
        for (size_t c = 0; r < boardAnimals.size() && c < std::min(size, boardAnimals[r].size()); ++c)
            board.animals[r * size + c] = boardAnimals[r][c];
    }
    // Somebody has to be in each solution bed for IsPlayable, so one without an animal gets the
    // first of the catalog.
    for (const FarmSudokuCellPos& cell : solution)
        if (!board.Contains(cell))
            return std::nullopt;
        else if (board.AnimalAt(cell).empty())
            board.animals[board.IndexOf(cell)] = FarmSudokuAnimalCatalog::First;
    return board;
}

std::string FarmSudokuLevelFile::ToText() const
{
    return Format(R"({{
"level": {0}, "boardSize": {1}, "unlockedAnimals": {2}, "pendingUnlock": "{3}",
"regions": {4},
"solution": {5},
"boardAnimals": {6}}}
)",
                  level, boardSize, ToJson(unlockedAnimals), pendingUnlock, RowByRow(regions), ToJson(solution),
                  RowByRow(boardAnimals));
}
