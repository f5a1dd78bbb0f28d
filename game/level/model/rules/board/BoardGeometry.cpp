/*
 * Turns layer and cell numbers into places on the screen and answers which cells touch, lie side
 * by side or cover each other. The neighbour sets are worked out for all 256 cells at the first
 * call and then only looked up. IsBeCover and GetTileMove read the level data instead, so they
 * work before any TileMap is filled.
 */
#include "game/level/model/rules/board/BoardGeometry.h"

namespace {

using CellSets = std::array<CellSet, CellSet::Capacity>;

// Calls listCells once for each cell with a function that adds to that cell's set. Numbers outside
// 0 to 255 are dropped here, since CellSet does not check them and neighbours of the edge rows can
// lie outside.
template <class ListCells> CellSets SetsOf(ListCells&& listCells)
{
    CellSets sets;
    for (int cell = 0; cell < CellSet::Capacity; ++cell)
        listCells(cell, [&](int other) {
            if (other >= 0 && other < CellSet::Capacity)
                sets[static_cast<size_t>(cell)].Add(other);
        });
    return sets;
}

} // namespace

namespace PlinketUtil {

Vec3 GetTilePos(int layer, int mapIndex, const Plinket_LevelData& level)
{
    // Cell 119 is column 7 in row 7: x is 469 - 469 = 0 and y is 469 - 7 * 68 = -7, before the
    // pile's offset is added.
    constexpr float Middle = 7 * EachWidth; // for the rows too, which lets row 7 lie a little low
    const int column = mapIndex % Columns, row = mapIndex / Columns;
    return Vec3(static_cast<float>(column) * EachWidth - Middle, Middle - static_cast<float>(row) * EachHeight) +
           GetTileMove(layer, mapIndex, level);
}

// Each tile of a pile lies a step further out than the one below it.
Vec3 GetTileMove(int layer, int mapIndex, const Plinket_LevelData& level)
{
    constexpr float Step = 12;
    auto moveAt = [&](int number) {
        const bool isThere =
            level.AllLayerTileDict.ContainsKey(number) && level.AllLayerTileDict.At(number).ContainsKey(mapIndex);
        return isThere ? level.AllLayerTileDict.At(number).At(mapIndex).MoveIndex : TileMoveDirectionType::None;
    };
    const TileMoveDirectionType move = moveAt(layer);
    int depth = layer > 0 ? 1 : 0;
    // Counts downwards while the tiles at this cell have the same direction, and stops before
    // layer 0. With Up on layers 1, 2 and 3, depth is 1, 2 and 3, so the tiles are moved by 0, 12
    // and 24. A gap or another direction below starts a new pile.
    while (depth < layer && moveAt(layer - depth) == move)
        ++depth;
    const float distance = Step * static_cast<float>(depth - 1);
    switch (move) {
    case TileMoveDirectionType::Up:
        return {0, distance};
    case TileMoveDirectionType::Down:
        return {0, -distance};
    case TileMoveDirectionType::Left:
        return {-distance, 0};
    case TileMoveDirectionType::Right:
        return {distance, 0};
    default:
        return {};
    }
}

std::array<int, 9> GetLinkTileIndex(int c)
{
    return {c, c - 1, c + 1, c + 15, c - 15, c + 16, c - 16, c + 17, c - 17};
}

const CellSet& CellsTouching(int mapIndex)
{
    static const CellSets sets = SetsOf([](int cell, auto add) {
        for (int other : GetLinkTileIndex(cell))
            add(other);
    });
    // mapIndex must be from 0 to 255; it is not checked.
    return sets[static_cast<size_t>(mapIndex)];
}

const CellSet& CellsBeside(int mapIndex)
{
    static const CellSets sets = SetsOf([](int cell, auto add) {
        for (int down = -2; down <= 2; ++down)
            for (int across = -2; across <= 2; ++across) {
                const int column = cell % Columns + across;
                // Of the ring two cells away this leaves out the four corners, where tiles meet
                // only at a point: 2 down and 1 across counts, 2 down and 2 across does not.
                const bool isBeside = std::max(std::abs(down), std::abs(across)) == 2 && down * down != across * across;
                // The column is checked apart from the cell number, because in column 1 a step of
                // -2 would otherwise end in the row above.
                if (isBeside && column >= 0 && column < Columns)
                    add(cell + down * Columns + across);
            }
    });
    return sets[static_cast<size_t>(mapIndex)];
}

bool IsBeCover(int layer, int mapIndex, const Plinket_LevelData& level)
{
    // Layers are compared by number, so their order in the dictionary does not matter, and a tile
    // several layers up covers as well.
    for (const auto& [upper, cells] : level.AllLayerTileDict)
        if (upper > layer)
            for (int cell : GetLinkTileIndex(mapIndex))
                if (cells.ContainsKey(cell))
                    return true;
    return false;
}

} // namespace PlinketUtil
