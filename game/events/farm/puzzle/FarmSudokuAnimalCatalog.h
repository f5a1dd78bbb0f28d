#pragma once

#include <span>
#include <string>
#include <vector>

struct FarmSudokuAnimalRow {
    const char* id;
    int unlockLevel; // the board after which it moves in; 0: it lives here from the start
    int unlockCoin;  // that it brings along
};

// Who lives on the farm. An animal moves in with the last board of each stage but the final one, and the more of them
// there are, the larger the boards.
struct FarmSudokuAnimalCatalog {
    static constexpr const char* First = "chicken";
    static constexpr int BoardSizeMin = 4, BoardSizeMax = 8;

    static std::span<const FarmSudokuAnimalRow> Animals();
    static std::vector<std::string> KnownBefore(int activityLevel); // while that board is played
    static std::string GetUnlockAtLevel(int activityLevel);         // who moves in after it; empty: nobody
    static bool IsStageOpeningLevel(int activityLevel);             // the first board after somebody moved in
    static int UnlockCoin(const std::string& id);
    static std::string MigrateId(const std::string& id); // who has come for an animal that boards once had

    static int GetBoardSize(int animalCount); // beds in a row
    static int GetBoardSizeForLevel(int activityLevel);
    static float GetBoardVisualScale(int boardSize); // large boards take a little more room

    static std::string AnimalImageAddress(const std::string& id) { return "FarmSudokuAnimal_" + id; }
};
