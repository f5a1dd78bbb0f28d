/*
 * Lists the extra tile colours a level has unlocked, and gives none unless the chosen tiles are a
 * fruit skin.
 */
#include "game/data/tables/DTLevelColorUnlock.h"

#include "game/data/models/BGModel.h"

std::vector<int> DTLevelColorUnlock::GetUnlockColorsByLevel(int level) const
{
    constexpr int FirstExtraKind = 17, GoldKind = 99;
    std::vector<int> colors;
    if (!BGModel::IsFruitTileSkin(BGModel::Instance().GetTileId()))
        return colors;
    // The row's own level counts as reached. Colour 16 is left out, 17 is taken, and 99 is kept
    // out by name.
    for (const ::TileColorUnlockData& row : TileColorUnlockData)
        if (row.UnlockLevel <= level && row.ColorID >= FirstExtraKind && row.ColorID != GoldKind)
            colors.push_back(row.ColorID);
    return colors;
}
