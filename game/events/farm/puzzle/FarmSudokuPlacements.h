#pragma once

#include <array>
#include <cstdint>
#include <vector>

// Every way in which animals can stand on a board without touching, whatever colours its beds have: 2 on the smallest
// boards, 5,242 on the largest.
struct FarmSudokuPlacements {
    using Columns = std::array<int8_t, 8>; // of the animal in each row

    std::vector<Columns> all;
    std::vector<std::vector<int>> through; // for each bed, row by row, those with an animal there

    static const FarmSudokuPlacements& Of(int size); // from any thread
};
