/*
 * Turns the price text of a table row into numbers and looks up what one stage costs.
 */
#pragma once

#include "game/data/tables/Cells.h"
#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/Rows.h"

struct ChristmasSmallTownDecorateDatas {
    int ID = 0;
    std::string Name;
    std::string Cost; // hammers, stage by stage

    std::vector<int> HammerCost() const { return Cells::Numbers(Cost); }

    FIELDS(ChristmasSmallTownDecorateDatas, void, ID, Name, Cost)
};

// What hammers build in the little town.
struct DTChristmasSmallTownDecorateData : Table<DTChristmasSmallTownDecorateData> {
    std::vector<::ChristmasSmallTownDecorateDatas> ChristmasSmallTownDecorateDatas;

    int GetConsumeHammerNum(int id, int stage) const // -1: there is none
    {
        const auto* row = FindRow(ChristmasSmallTownDecorateDatas, &::ChristmasSmallTownDecorateDatas::ID, id);
        // stage counts from 0, so five prices answer to 0 through 4. A missing row becomes an
        // empty list and ends like a stage past the last price, with -1.
        const std::vector<int> costs = row ? row->HammerCost() : std::vector<int>();
        return stage >= 0 && stage < static_cast<int>(costs.size()) ? costs[static_cast<size_t>(stage)] : -1;
    }

    FIELDS(DTChristmasSmallTownDecorateData, void, ChristmasSmallTownDecorateDatas)
};
