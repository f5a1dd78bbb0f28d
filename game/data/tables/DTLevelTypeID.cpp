#include "game/data/tables/DTLevelTypeID.h"

const LevelType* DTLevelTypeID::GetLevelTypeData(int type) const
{
    const LevelType* usual = nullptr;
    for (const LevelType& row : LevelTypes) {
        if (row.ModeID == type)
            return &row;
        if (row.ModeID == 1 && !usual)
            usual = &row;
    }
    return usual;
}
