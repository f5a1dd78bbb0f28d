/*
 * Builds the layers of a picture from the bottom up. Raise takes the dots as the first layer. For
 * a higher one it marks the half tiles that a lower layer covers, cuts away what the relief and
 * the dents forbid, and has a Mason fill the rest with tiles. The first layer that finds no room
 * ends the climb.
 */
#include "levels/design/Relief.h"

#include <algorithm>
#include <array>

namespace {

// Half tiles of the board.
using Ground = std::array<std::array<bool, Columns>, Columns>;

// A tile covers two by two half tiles from its place on: corners 0 to 3 add (0,0), (0,1), (1,0)
// and (1,1). A place beyond LastCell would write outside the array.
Ground Under(const std::vector<Place>& tiles)
{
    Ground ground{};
    for (Place tile : tiles)
        for (int corner = 0; corner < 4; ++corner)
            ground[tile.row + corner / 2][tile.column + corner % 2] = true;
    return ground;
}

// Lays tiles on ground that carries them wholly, each on as many lower ones as possible.
class Mason {
public:
    Mason(const Ground& ground, bool isSymmetric) : ground(ground), isSymmetric(isSymmetric) {}

    // Expects 0 or 1. Rows of that parity go first; the others get only the ground that the first
    // pass left, since LayRun clears what it uses.
    std::vector<Place> Lay(int firstRow)
    {
        for (int row : {firstRow, 1 - firstRow})
            for (; row <= LastCell; row += 2)
                LayRow(row);
        return tiles;
    }

private:
    bool IsFree(int row, int column) const { return ground[row][column] && ground[row + 1][column]; }

    void LayRow(int row)
    {
        for (int first = 0; first < Columns; ++first) {
            int end = first;
            while (end < Columns && IsFree(row, end))
                ++end;
            if (end - first >= 2)
                LayRun(row, first, end - first);
            first = end;
        }
    }

    void LayRun(int row, int first, int width)
    {
        // An even run of four or more gets one tile less, so that its tiles sit half a tile
        // inwards: width 8 gives 3 tiles with a gap of 1 at both ends. Width 7 gives 3 tiles and
        // one half tile left over.
        const int count = width >= 4 && width % 2 == 0 ? width / 2 - 1 : width / 2;
        int gap = (width - 2 * count) / 2;
        if (isSymmetric && 2 * first + width > Columns) // the right half mirrors the left one
            gap = width - 2 * count - gap;
        for (int i = 0; i < count; ++i)
            tiles.push_back({row, first + gap + 2 * i});
        // Clears the gaps too, so that no tile of a later row squeezes into them.
        for (int column = first; column < first + width; ++column)
            ground[row][column] = ground[row + 1][column] = false;
    }

    Ground ground;
    bool isSymmetric;
    std::vector<Place> tiles;
};

// The highest layer that a relief allows at a half tile.
int HeightAt(Relief relief, int row, int column, int layerCount)
{
    // Columns 7 and 8 are both 0 away from the middle.
    const int fromMiddle = column < 8 ? 7 - column : column - 8; // 0 to 7
    const int fromCentre = std::max(fromMiddle, row < 8 ? 7 - row : row - 8);
    switch (relief) {
    case Relief::Rim:
        return fromCentre < 3 ? 2 : layerCount;
    case Relief::Crest:
        return layerCount - fromMiddle / 2;
    case Relief::Wings:
        return 2 + (fromMiddle + 1) / 2;
    case Relief::Slope:
        return layerCount - row / 3;
    default:
        return layerCount;
    }
}

} // namespace

std::vector<std::vector<Place>> Raise(const Picture& picture, Relief relief, int layerCount)
{
    std::vector<std::vector<Place>> layers(1);
    std::vector<Place> dents, peaks;
    for (const Picture::Dot& dot : picture.dots) {
        layers[0].push_back(dot.place);
        if (dot.sign == 'o')
            dents.push_back(dot.place);
        if (dot.sign == '*')
            peaks.push_back(dot.place);
    }
    const Ground dented = Under(dents);
    const int firstRow = layers[0][0].row % 2;

    for (int layer = 2; layer <= layerCount; ++layer) {
        // A steep relief measures from the third layer on against the ground two layers down and
        // so shrinks less. Over a full run of 8 half tiles layer 2 has 3 tiles; layer 3 has 3
        // again, but 2 in a dome.
        const bool isSteep = relief != Relief::Dome && layer > 2;
        Ground ground = Under(layers[layers.size() - (isSteep ? 2 : 1)]);
        for (int row = 0; row < Columns; ++row)
            for (int column = 0; column < Columns; ++column)
                if (dented[row][column] || HeightAt(relief, row, column, layerCount) < layer)
                    ground[row][column] = false;
        // Layer 2 starts in rows of the other parity than the first dot, layer 3 in the same
        // again, so that tiles straddle those below.
        std::vector<Place> tiles = Mason(ground, picture.IsSymmetric()).Lay((firstRow + layer + 1) % 2);
        if (tiles.empty())
            break;
        layers.push_back(tiles);
    }
    // Peaks come on top of layerCount and are not checked against the ground.
    if (!peaks.empty())
        layers.push_back(peaks);
    return layers;
}
