#pragma once

#include "engine/core/Fields.h"

#include <algorithm>
#include <cstdlib>
#include <string>
#include <vector>

// The place of a bed, counted from the upper left corner.
struct FarmSudokuCellPos {
    int r = 0;
    int c = 0;

    int RingRound(FarmSudokuCellPos middle) const { return std::max(std::abs(r - middle.r), std::abs(c - middle.c)); }
    bool operator==(const FarmSudokuCellPos&) const = default;

    FIELDS(FarmSudokuCellPos, void, r, c)
};

// A board of the farm: a square of beds in as many colours as it has rows. One animal hides in each row, in each column
// and in each colour, and no two of them touch, not even at the corners.
struct FarmSudokuLevelData {
    int size = 0;
    std::vector<int> regions;                // the colour of each bed, row by row
    std::vector<std::string> animals;        // likewise who hides there; nobody in most
    std::vector<FarmSudokuCellPos> solution; // the beds where somebody does

    size_t IndexOf(FarmSudokuCellPos cell) const { return static_cast<size_t>(cell.r * size + cell.c); }
    FarmSudokuCellPos CellAt(size_t index) const
    {
        return {static_cast<int>(index) / size, static_cast<int>(index) % size};
    }
    int RegionAt(FarmSudokuCellPos cell) const { return regions[IndexOf(cell)]; }
    const std::string& AnimalAt(FarmSudokuCellPos cell) const { return animals[IndexOf(cell)]; }
    bool HidesAnimal(FarmSudokuCellPos cell) const { return std::ranges::find(solution, cell) != solution.end(); }
    bool Contains(FarmSudokuCellPos cell) const { return cell.r >= 0 && cell.r < size && cell.c >= 0 && cell.c < size; }

    // Whether it holds together, wherever it comes from. That there is no other solution is proven when it is made.
    bool IsPlayable() const;
};
