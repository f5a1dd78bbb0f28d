/*
 * Carries levels between the form in which they are drawn and the game's own. ToLevel writes a
 * sketch out as level data; Board reads such data back through a LevelRun and its Terrain. A
 * sketch becomes a Board by way of ToLevel, so both are looked at in the same way.
 */
#include "levels/design/Sketch.h"

int Sketch::TileCount() const
{
    int count = 0;
    for (const auto& [number, layer] : layers)
        count += int(layer.size());
    return count;
}

Plinket_LevelData Sketch::ToLevel() const
{
    Plinket_LevelData level;
    for (const auto& [number, layer] : layers)
        for (const auto& [place, tile] : layer)
            level.AllLayerTileDict[number][place.Cell()] = {tile.kind, tile.attachment};
    level.TileItemArray = kinds;
    level.TotalItemNum = kindCount;
    // Counts the tiles filled in above, so it has to follow the loop.
    level.TileTotalNum = level.TotalCount();
    level.TileLevelRandomLayerDataList = bands;
    level.TileLevelHardType = hardness;
    level.SetMoveVect();
    return level;
}

Board::Board(const Plinket_LevelData& level)
{
    const LevelRun run(level);
    const Terrain terrain(run);
    for (int i = 0; i < run.TotalNum(); ++i) {
        const Terrain::Spot& spot = terrain.At(i);
        // A cell is row * 16 + column: 35 is row 2, column 3.
        const TileInfo& tile = level.AllLayerTileDict.At(spot.layer).At(spot.cell);
        spots.push_back({spot, {spot.cell / Columns, spot.cell % Columns}, {tile.TileID, tile.AttachID}});
    }
}

int Board::Find(int layer, Place place) const
{
    for (int i = 0; i < int(spots.size()); ++i)
        if (spots[i].layer == layer && spots[i].place == place)
            return i;
    return -1;
}
