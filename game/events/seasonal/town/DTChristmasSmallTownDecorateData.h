#pragma once

#include "game/data/tables/Cells.h"
#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct ChristmasSmallTownDecorateDatas {
    int ID = 0;
    std::string Name;
    std::string Cost; // hammers, stage by stage

    std::vector<int> HammerCost() const { return Cells::Numbers(Cost); }

    FIELDS(ChristmasSmallTownDecorateDatas, void, ID, Name, Cost)
};

// What hammers build in the Christmas town.
struct DTChristmasSmallTownDecorateData : Table<DTChristmasSmallTownDecorateData> {
    std::vector<::ChristmasSmallTownDecorateDatas> ChristmasSmallTownDecorateDatas;

    int GetConsumeHammerNum(int id, int stage) const // -1: there is none
    {
        for (const ::ChristmasSmallTownDecorateDatas& row : ChristmasSmallTownDecorateDatas)
            if (row.ID == id) {
                const std::vector<int> costs = row.HammerCost();
                return stage >= 0 && stage < static_cast<int>(costs.size()) ? costs[static_cast<size_t>(stage)] : -1;
            }
        return -1;
    }

    FIELDS(DTChristmasSmallTownDecorateData, void, ChristmasSmallTownDecorateDatas)
};
