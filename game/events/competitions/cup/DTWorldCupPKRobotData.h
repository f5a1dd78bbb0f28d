#pragma once

#include "game/data/tables/DataTableManager.h"

#include <algorithm>
#include <string>
#include <vector>

// How somebody plays who is played by the game. Seconds lie between the sets, and after a lost level.
struct WorldCupHabits {
    float UpdateIntervalMin = 0, UpdateIntervalMax = 0;
    float ComboKeepChanceMin = 0.4f, ComboKeepChanceMax = 0.5f;
    int LockScoreThreshold = 2000; // with fewer points they lose no level
    float LockChance = 0;
    float LockTimeMin = 0, LockTimeMax = 0;

    FIELDS(WorldCupHabits, void, UpdateIntervalMin, UpdateIntervalMax, ComboKeepChanceMin, ComboKeepChanceMax,
           LockScoreThreshold, LockChance, LockTimeMin, LockTimeMax)
};

struct WorldCupPKRobotRow : WorldCupHabits {
    int Round = 0;
    std::string Remark;

    FIELDS(WorldCupPKRobotRow, WorldCupHabits, Round, Remark)
};

// How strong the others in the cup are. Most people clear a set by three taps in a row, so that their sets follow each
// other: they make some 5000 points in a match. Of four who play on through all three, one is to lift the cup.
struct DTWorldCupPKRobotData : Table<DTWorldCupPKRobotData> {
    std::vector<WorldCupPKRobotRow> Rows;

    const WorldCupPKRobotRow* GetByRound(int round) const // null: no row
    {
        const auto row = std::ranges::find(Rows, round, &WorldCupPKRobotRow::Round);
        return row == Rows.end() ? nullptr : &*row;
    }

    FIELDS(DTWorldCupPKRobotData, void, Rows)
};
