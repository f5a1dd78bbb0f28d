/*
 * Turns a board into numbered spots and works out which spots cover which, and what must be
 * cleared to reach each. Numbers rise from the lowest layer to the highest, and the later steps
 * rest on that: LinkSpots looks for covers among higher numbers alone, and Dig walks downwards so
 * that the covers of a spot are finished before it. Hence numbering, linking and digging must run
 * in this order. The glue partners are looked up by number, so they come after the numbering.
 */
#include "game/level/model/rules/search/Terrain.h"

#include "game/level/model/rules/board/BoardGeometry.h"
#include "game/level/model/rules/difficulty/DdaBoardQueryUtil.h"

#include <algorithm>

Terrain::Terrain(const LevelRun& run)
{
    const std::vector<TileMap::Layer>& layers = run.Board().Layers();
    NumberSpots(layers);
    LinkSpots();
    std::vector<int> partners(spots.size(), -1);
    for (size_t layer = 0; layer < layers.size(); ++layer)
        for (int cell : layers[layer].Taken)
            if (const TileItem* partner = run.GluePartner(*layers[layer].Tiles[static_cast<size_t>(cell)]))
                partners[static_cast<size_t>(NumberOf(layer, cell))] = NumberOf(layer, partner->Data.MapID);
    Dig(partners);
}

void Terrain::NumberSpots(const std::vector<TileMap::Layer>& layers)
{
    // Positions are sorted, not the layers themselves, because callers look numbers up by the
    // position a layer has in the board.
    std::vector<size_t> fromBelow;
    for (size_t layer = 0; layer < layers.size(); ++layer)
        fromBelow.push_back(layer);
    std::ranges::sort(fromBelow, {}, [&](size_t layer) { return layers[layer].Number; });
    // Cells without a tile keep 0, which is also the number of the first spot, so NumberOf means
    // something only for cells that were taken.
    numbers.resize(layers.size());
    for (size_t layer : fromBelow)
        for (int cell : layers[layer].Taken) {
            numbers[layer][static_cast<size_t>(cell)] = static_cast<uint8_t>(spots.size());
            spots.push_back({layers[layer].Number, cell});
        }
}

void Terrain::LinkSpots()
{
    const auto count = static_cast<int>(spots.size());
    for (int lower = 0; lower < count; ++lower) {
        Spot& spot = spots[static_cast<size_t>(lower)];
        const CellSet& touching = PlinketUtil::CellsTouching(spot.cell);
        for (int upper = lower + 1; upper < count; ++upper) {
            Spot& other = spots[static_cast<size_t>(upper)];
            if (other.layer == spot.layer || !touching.Has(other.cell))
                continue;
            spot.above.Add(upper);
            other.below.Add(lower);
            const std::array<bool, 4> covered = DdaBoardQueryUtil::ComputeCoveredCells(
                other.cell / PlinketUtil::Columns, other.cell % PlinketUtil::Columns, spot.cell / PlinketUtil::Columns,
                spot.cell % PlinketUtil::Columns);
            // One upper tile may cover several quarters and is then entered in each. A quarter is
            // open once none of its tiles is left.
            for (size_t corner = 0; corner < 4; ++corner)
                if (covered[corner])
                    spot.corners[corner].Add(upper);
        }
    }
}

// From the top down: what lies above a tile must go first, and whatever is glued to that.
void Terrain::Dig(const std::vector<int>& partners)
{
    for (int number = static_cast<int>(spots.size()) - 1; number >= 0; --number) {
        Spot& spot = spots[static_cast<size_t>(number)];
        for (int upper : spot.above) {
            spot.dig = spot.dig | At(upper).dig;
            spot.dig.Add(upper);
            if (const int glued = partners[static_cast<size_t>(upper)]; glued >= 0)
                spot.dig.Add(glued);
        }
        // Glued tiles share one set, made when the lower number is reached, as both have their own
        // covers by then. For 7 and 9, spot 9 is done alone first, and at 7 the union goes to
        // both. They lie in one layer, so no spot between them has used the unfinished set.
        if (const int glued = partners[static_cast<size_t>(number)]; glued > number)
            spot.dig = spots[static_cast<size_t>(glued)].dig = spot.dig | At(glued).dig;
    }
}
