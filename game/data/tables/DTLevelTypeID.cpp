/*
 * Finds the row for a kind of level and falls back to kind 1, so null comes back only when that is
 * missing too.
 */
#include "game/data/tables/DTLevelTypeID.h"

#include "game/data/tables/Rows.h"

const LevelType* DTLevelTypeID::GetLevelTypeData(int type) const
{
    constexpr int Usual = 1;
    const LevelType* row = FindRow(LevelTypes, &LevelType::ModeID, type);
    return row ? row : FindRow(LevelTypes, &LevelType::ModeID, Usual);
}
