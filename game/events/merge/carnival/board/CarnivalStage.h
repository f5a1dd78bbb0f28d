#pragma once

#include "game/events/merge/carnival/board/DRMergeTaskOrder.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/data/PeriodValue.h"

#include <algorithm>
#include <vector>

inline constexpr PeriodNumber CarnivalBoardStage{"CarnivalBoardStage", 1};
inline constexpr PeriodNumber CarnivalStageProgress{"CarnivalStageProgress"}; // points of the day

// A day of the fair: its board, what its stalls sell, and how much there is to do. After the last one come bonus days,
// all on the same board.
class CarnivalStage {
public:
    static constexpr int Last = 10;
    CarnivalStage(const MergeTables& tables, int number) : tables(tables), number(number) {}
    static CarnivalStage Current(const MergeTables& tables) { return {tables, std::max(1, CarnivalBoardStage.Get())}; }
    static void Enter(); // whoever comes back to the bonus days begins with the first of them

    int Number() const { return number; }
    bool IsBonus() const { return number > Last; }
    const std::vector<DRPropDistributedMap>& Layout() const; // the board as it begins
    std::vector<int> Supplies() const;                       // the lines of its stalls, as they first lie on it
    const DRMergeStageReward& Task() const;                  // the points that it takes, and what it brings
    const DRMergeStageReward& GreatTask() const; // what the player works for: the last day, or this bonus day
    const DRMergeTaskOrder* Orders() const;
    const DRGeneratePropWeights* Wares() const; // the odds of each rank at the stalls

    // --- Props: 30102 is the second of line 3
    static constexpr int LineOf(int propId) { return propId / 10000; }
    static constexpr int RankOf(int propId) { return propId % 100; }
    static constexpr int PropOf(int line, int rank) { return line * 10000 + 100 + rank; }
    static constexpr bool IsWare(int propId) { return 1 <= LineOf(propId) && LineOf(propId) <= 4; }
    static constexpr bool IsKept(int propId) { return 5 <= LineOf(propId) && LineOf(propId) <= 8; } // overnight

private:
    int Board() const; // its number in the tables

    const MergeTables& tables;
    int number;
};
