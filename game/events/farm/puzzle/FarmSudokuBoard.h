#pragma once

#include "game/events/farm/puzzle/FarmSudokuLevelData.h"

// A board with all that the player knows of it. Whoever is found rules out all beds where nobody else can hide any
// more, at once: screens show that in their own time, and whatever interrupts them changes nothing.
class FarmSudokuBoard {
public:
    // As it is saved. A bed leaves the first state once, and stays in the one it has then.
    enum State { Unexplored, RuledOut, Missed, Found };

    explicit FarmSudokuBoard(FarmSudokuLevelData level);
    FarmSudokuBoard(FarmSudokuLevelData level, std::vector<int> states, int praiseCount); // it was left, and goes on

    const FarmSudokuLevelData& Level() const { return level; }
    int Size() const { return level.size; }
    State At(FarmSudokuCellPos cell) const { return static_cast<State>(states[level.IndexOf(cell)]); }
    bool IsUnexplored(FarmSudokuCellPos cell) const { return At(cell) == Unexplored; }
    std::vector<FarmSudokuCellPos> Hidden() const; // the beds of those who are still to be found
    bool IsSolved() const { return Hidden().empty(); }
    bool CanBeSolved() const; // always, unless its states come from a damaged save

    struct Look {
        bool isFound = false;
        std::string praise;                      // a term, for who finds one animal right after another
        std::vector<FarmSudokuCellPos> ruledOut; // the nearest first
    };
    Look Reveal(FarmSudokuCellPos cell); // an unexplored one

    // What an animal there rules out, although nobody has found it yet.
    std::vector<FarmSudokuCellPos> RuleOutRound(FarmSudokuCellPos animal);
    // Whether an animal in one of them leaves no room in the other.
    bool Exclude(FarmSudokuCellPos one, FarmSudokuCellPos other) const;

    const std::vector<int>& States() const { return states; }
    int PraiseCount() const { return praiseCount; }

private:
    std::string PraiseFor(FarmSudokuCellPos animal);

    FarmSudokuLevelData level;
    std::vector<int> states;
    int praiseCount = 0;       // of those who could be nowhere else
    bool wasFoundLast = false; // in this sitting
};
