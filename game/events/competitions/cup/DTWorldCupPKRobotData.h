#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/events/competitions/cup/WorldCupBracket.h"

#include <algorithm>
#include <string>
#include <vector>

// How those who are played by the game play in one round. Seconds lie between their sets, and after a lost level.
struct WorldCupPKRobotRow {
    int Round = 0;
    float UpdateIntervalMin = 3, UpdateIntervalMax = 8;
    float ComboKeepChanceMin = 0.4f, ComboKeepChanceMax = 0.5f;
    int LockScoreThreshold = 2000; // with fewer points they lose no level
    float LockChance = 0.1f;
    float LockTimeMin = 60, LockTimeMax = 180;
    std::string Remark;

    FIELDS(WorldCupPKRobotRow, void, Round, UpdateIntervalMin, UpdateIntervalMax, ComboKeepChanceMin,
           ComboKeepChanceMax, LockScoreThreshold, LockChance, LockTimeMin, LockTimeMax, Remark)
};

// How strong the others in the cup are. Most people clear a set by three taps in a row, so that their sets follow each
// other: they make some 5000 points in a match. Of four who play on through all three, one is to lift the cup.
struct DTWorldCupPKRobotData : Table<DTWorldCupPKRobotData> {
    std::vector<WorldCupPKRobotRow> Rows;

    WorldCupPKRobotRow GetByRound(WorldCupRound round) const
    {
        const auto row = std::ranges::find(Rows, static_cast<int>(round), &WorldCupPKRobotRow::Round);
        return row == Rows.end() ? WorldCupPKRobotRow() : *row;
    }

    FIELDS(DTWorldCupPKRobotData, void, Rows)
};
