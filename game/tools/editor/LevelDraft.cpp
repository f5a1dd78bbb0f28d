/*
 * Keeps an editable copy of a level as a map from layer to cell to tile, next to the chosen kinds
 * and the bands of layers. The constructor fills it from a saved level, and Level() turns it back,
 * closing the gaps that empty layers leave. SetTile writes through Put, whose counter tells
 * whether anything changed. Edits of tiles leave the bands as they are, so RefreshLayerData has to
 * run before the bands are relied on.
 */
#include "game/tools/editor/LevelDraft.h"

#include "game/level/model/rules/board/BoardGeometry.h"

#include <algorithm>
#include <limits>

using PlinketUtil::Columns;

namespace {

constexpr int FirstKind = 2;                // the deal chooses for all below
constexpr int FirstPile = -3, LastPile = 1; // what the deal chooses goes down the whole pile
constexpr int AcrossGlue = 2;               // cells from one of a glued pair to the other

// Column 3 of row 2 goes to column 11 left to right, or to row 12 up and down; 7 is its own
// mirror.
int MirrorOf(int cell, bool isUpDown)
{
    const int column = cell % Columns, row = cell / Columns;
    return isUpDown ? column + Columns * (LevelDraft::Last - row) : LevelDraft::Last - column + Columns * row;
}

} // namespace

LevelDraft::LevelDraft(const Plinket_LevelData& level)
    : LayerDatas(level.TileLevelRandomLayerDataList), TileLevelHardType(level.TileLevelHardType),
      totalItemNum(level.TotalItemNum)
{
    for (const auto& [layer, cells] : level.AllLayerTileDict)
        for (const auto& [cell, tile] : cells)
            layers[layer][cell] = tile;
    std::ranges::copy_if(level.TileItemArray, std::back_inserter(chooseTileItems),
                         [](int id) { return id >= FirstKind; });
    ChooseKindsOnBoard();
}

Plinket_LevelData LevelDraft::Level() const
{
    Plinket_LevelData level;
    // FilledLayersUpTo gives the new number of a filled layer: with tiles on 1, 3 and 4 only, they
    // are saved as 1, 2 and 3.
    for (const auto& [layer, cells] : layers)
        for (const auto& [cell, tile] : cells)
            level.AllLayerTileDict[FilledLayersUpTo(layer)][cell] = tile;
    level.TileItemArray = chooseTileItems;
    level.TotalItemNum = totalItemNum;
    level.TileTotalNum = TotalNum();
    level.TileLevelHardType = TileLevelHardType;
    // Bands are renumbered the same way: there a band 2 to 3 becomes 2 to 2, while one from 2 to 2
    // held no tile and is left out.
    for (const TileLevelRandomLayerData& band : LayerDatas)
        if (const int first = FilledLayersUpTo(band.Layer1 - 1) + 1, last = FilledLayersUpTo(band.Layer2);
            first <= last)
            level.TileLevelRandomLayerDataList.push_back({first, last, band.TileTypeNum});
    level.SetMoveVect();
    return level;
}

int LevelDraft::FilledLayersUpTo(int last) const
{
    return static_cast<int>(std::ranges::count_if(
        layers, [last](const auto& layer) { return layer.first <= last && !layer.second.empty(); }));
}

// --- Tiles

void LevelDraft::InsertLayer(int layer)
{
    Layers moved;
    // Inserting at 2 turns 2 and 3 into 3 and 4; the bands keep their numbers.
    for (auto& [number, cells] : layers)
        moved[number < layer ? number : number + 1] = std::move(cells);
    moved[layer];
    layers = std::move(moved);
}

bool LevelDraft::IsCanAddTile(int layer, int cell) const
{
    const auto found = layers.find(layer);
    // The cell itself is skipped, so that its tile can be replaced.
    return found == layers.end() || std::ranges::none_of(PlinketUtil::GetLinkTileIndex(cell), [&](int beside) {
               return beside != cell && found->second.contains(beside);
           });
}

bool LevelDraft::IsContainMapIndex(int layer, int cell) const
{
    const auto found = layers.find(layer);
    return found != layers.end() && (found->second.contains(cell) || !IsCanAddTile(layer, cell));
}

bool LevelDraft::SetTile(int layer, int cell, int id, int attach, TileEditMode mode)
{
    const int before = changes;
    Put(layer, cell, id, attach);
    int reached = layer;
    // From layer 5, with layer 2 taken at or beside the cell, this fills 4 and 3 and stops there.
    if (mode == TileEditMode::Column)
        while (--reached >= 1 && !IsContainMapIndex(reached, cell))
            Put(reached, cell, id, attach);
    if (id >= FirstPile && id <= LastPile)
        RewriteKind(reached - 1, cell, id);
    if (attach == Attach::Glue)
        PairGlue(layer, cell);
    ChooseKindsOnBoard();
    return changes > before;
}

void LevelDraft::Put(int layer, int cell, int id, int attach)
{
    const auto [tile, isNew] = layers[layer].try_emplace(cell);
    changes += isNew || tile->second.TileID != id || tile->second.AttachID != attach;
    tile->second = {id, attach};
}

// Goes down only while each layer has a tile at this very cell, and leaves the attachments. The
// check with contains comes first, as layers[layer] would create a missing layer.
void LevelDraft::RewriteKind(int below, int cell, int id)
{
    for (int layer = below; layer >= 1 && layers.contains(layer) && layers[layer].contains(cell); --layer)
        Put(layer, cell, id, layers[layer][cell].AttachID);
}

// Glue holds two tiles side by side.
void LevelDraft::PairGlue(int layer, int cell)
{
    const auto right = layers[layer].find(cell + AcrossGlue);
    // The partner is looked for on the right only; the column check keeps it from being found at
    // the start of the next row.
    if (cell % Columns + AcrossGlue < Columns && right != layers[layer].end())
        Put(layer, right->first, right->second.TileID, Attach::Glue);
}

bool LevelDraft::RemoveTile(int layer, int cell, TileEditMode mode)
{
    if (!Remove(layer, cell))
        return false;
    // Stops at the first layer without a tile at this cell, so tiles below a gap stay.
    while (mode == TileEditMode::Column && Remove(--layer, cell)) {
    }
    return true;
}

bool LevelDraft::Remove(int layer, int cell)
{
    const auto found = layers.find(layer);
    return found != layers.end() && found->second.erase(cell) > 0;
}

void LevelDraft::Mirror(int layer, bool isUpDown)
{
    std::map<int, TileInfo> mirrored = layers[layer];
    // Room is judged by the tiles from before. The copies keep the same distances among themselves
    // as their originals, so they need no check against each other.
    for (const auto& [cell, tile] : layers[layer])
        if (const int other = MirrorOf(cell, isUpDown); other != cell && !IsContainMapIndex(layer, other))
            mirrored[other] = tile;
    layers[layer] = std::move(mirrored);
}

// --- Counts

int LevelDraft::TotalNum() const
{
    return GetTileNumByLayer(std::numeric_limits<int>::min(), GetMaxLayerNum());
}

std::map<int, int> LevelDraft::CountById() const
{
    std::map<int, int> counts;
    for (const auto& [layer, cells] : layers)
        for (const auto& [cell, tile] : cells)
            ++counts[tile.TileID];
    return counts;
}

std::map<int, int> LevelDraft::CountByAttach() const
{
    std::map<int, int> counts;
    for (const auto& [layer, cells] : layers)
        for (const auto& [cell, tile] : cells)
            if (tile.AttachID != Attach::None)
                ++counts[tile.AttachID];
    return counts;
}

int LevelDraft::GetMaxLayerNum() const
{
    int highest = 0;
    for (const auto& [layer, cells] : layers)
        if (!cells.empty())
            highest = layer;
    return highest;
}

int LevelDraft::GetTileNumByLayer(int first, int last) const
{
    int count = 0;
    for (const auto& [layer, cells] : layers)
        if (layer >= first && layer <= last)
            count += static_cast<int>(cells.size());
    return count;
}

// --- Kinds

void LevelDraft::ChooseKindsOnBoard()
{
    for (const auto& [layer, cells] : layers)
        for (const auto& [cell, tile] : cells)
            if (tile.TileID >= FirstKind && std::ranges::find(chooseTileItems, tile.TileID) == chooseTileItems.end())
                chooseTileItems.push_back(tile.TileID);
}

void LevelDraft::ToggleKind(int id)
{
    // A kind still on the board is erased here, but ChooseKindsOnBoard puts it back at the end.
    if (std::erase(chooseTileItems, id) == 0)
        chooseTileItems.push_back(id);
    ChooseKindsOnBoard();
}

void LevelDraft::SetTotalItemNum(int num, int kindsOfSkin)
{
    const auto chosen = static_cast<int>(chooseTileItems.size());
    // With 5 chosen and 30 in the skin, 3 becomes 5 and 40 becomes 30; the chosen ones win if they
    // outnumber the skin.
    totalItemNum = std::max(chosen, std::min(num, kindsOfSkin));
}

// --- Bands

void LevelDraft::AddOnLayerData()
{
    const auto count = static_cast<int>(LayerDatas.size());
    if (count >= GetMaxLayerNum())
        return;
    // The new band asks for more than it gets: after a band 1 to 3 of 5 layers it starts as 2 to 5
    // and is cut to 4 to 5. If the bands before it reach the top, it is dropped again.
    LayerDatas.push_back({std::min(count + 1, GetMaxLayerNum()), static_cast<int>(layers.size()), totalItemNum});
    RefreshLayerData();
}

void LevelDraft::RefreshLayerData()
{
    const int highest = GetMaxLayerNum();
    if (!LayerDatas.empty())
        LayerDatas.front().Layer1 = 1;
    int next = 1;
    std::vector<TileLevelRandomLayerData> bands;
    for (TileLevelRandomLayerData band : LayerDatas) {
        if (next > highest)
            break;
        // With 6 layers, bands 1 to 4 and 3 to 9 become 1 to 4 and 5 to 6.
        band.Layer1 = std::max(band.Layer1, next);
        band.Layer2 = std::min(highest, std::max(band.Layer2, next));
        // 20 tiles make 6 threes, so no more than 6 kinds.
        const int threes = GetTileNumByLayer(band.Layer1, band.Layer2) / 3;
        band.TileTypeNum = std::min({band.TileTypeNum, totalItemNum, threes});
        next = band.Layer2 + 1;
        bands.push_back(band);
    }
    LayerDatas = std::move(bands);
}

int LevelDraft::GetLayerTotalTileTypeNum() const
{
    int total = 0;
    for (const TileLevelRandomLayerData& band : LayerDatas)
        total += band.TileTypeNum;
    return total;
}
