/*
 * Turns an Idea into a board: layers of tiles, perhaps with a second picture on top and two piles,
 * divided into bands and given special tiles. The steps change one Sketch in turn, and Draft fixes
 * their order. Bands are cut once all tiles lie in place, then each is trimmed to a multiple of
 * three. Special tiles come last, so that trimming can't take one away or split a pair.
 */
#include "levels/design/Draft.h"

#include "levels/design/Sketch.h"

#include <algorithm>

namespace {

// Lays a picture on what is there, half a tile off its rows, so that it covers them wholly.
void Stack(Sketch& level, const Picture& picture, Relief relief, int layerCount)
{
    int number = 1, up = 0;
    if (!level.layers.empty()) {
        const auto& [last, layer] = *level.layers.rbegin();
        number = last + 1;
        // The new picture must start in rows of the other parity than the layer under it. Rows 4
        // and 8 have an even sum, so it goes up by one; 4 and 7 differ already and it stays. This
        // needs a picture with at least one dot.
        up = (layer.begin()->first.row + picture.dots[0].place.row) % 2 == 0;
    }
    for (const std::vector<Place>& tiles : Raise(picture, relief, layerCount)) {
        for (Place place : tiles)
            level.layers[number][{place.row - up, place.column}] = {};
        ++number;
    }
}

// Whatever lies open beside the topmost picture would blur it. Tiles go unless that bares others.
void SweepAround(Sketch& level, int firstOfTop)
{
    // Works downwards from the layer under the top picture and spares layer 1. Each pass takes a
    // new Board, as the pass before may have removed tiles.
    for (int number = firstOfTop - 1; number > 1; --number) {
        const Board board(level);
        // The tiles not removed so far, so that each decision sees those before it: of two tiles
        // that cover a third, the first may go, but then the second has to stay.
        CellSet left;
        for (int i = 0; i < int(board.spots.size()); ++i)
            left.Add(i);
        for (int i = 0; i < int(board.spots.size()); ++i) {
            const Board::Spot& spot = board.spots[i];
            if (spot.layer != number || left.Meets(spot.above))
                continue;
            left.Remove(i);
            bool baresOthers = false;
            for (int tile : spot.below)
                baresOthers |= !left.Meets(board.spots[tile].above);
            if (baresOthers)
                left.Add(i);
            else
                level.layers[number].erase(spot.place);
        }
    }
}

void MoveUp(Sketch& level, int rows)
{
    for (auto& [number, layer] : level.layers) {
        // Places are the keys of the map and can't be changed in it, so each layer is built anew.
        Layer moved;
        for (const auto& [place, tile] : layer)
            moved[{place.row - rows, place.column}] = tile;
        layer = moved;
    }
}

// Two piles, fanned out where nothing else lies: at both sides of a narrow board, else below it.
void AddPiles(Sketch& level, int height, Random& random)
{
    Place first{LastCell, LastCell}, last;
    for (const auto& [number, layer] : level.layers)
        for (const auto& [place, tile] : layer) {
            first = {std::min(first.row, place.row), std::min(first.column, place.column)};
            last = {std::max(last.row, place.row), std::max(last.column, place.column)};
        }
    std::vector<std::pair<Place, int>> piles;
    if (first.column >= 3 && last.column <= LastCell - 3 && random.Chance(0.6f)) {
        const int row = 3 + 2 * random.Range(0, 4);
        // Rows grow downwards, so a pile near the top fans down and one further below fans up.
        const int fan = row < 7 ? int(TileMoveDirectionType::Down) : int(TileMoveDirectionType::Up);
        piles = {{{row, 1}, fan}, {{row, LastCell - 1}, fan}}; // further out, all tiles would have to be smaller
    } else {
        const int up = std::min(first.row, 1);
        // With tiles in rows 2 to 9, up is 1, the last row becomes 8 and the piles go to 11, one
        // cell clear of it. LastCell may hold them back to 10, where they just touch the board,
        // but no further.
        const int row = std::min(LastCell, last.row - up + 3);
        if (row < last.row - up + 2)
            return; // no room
        // Waits for the check above, so that a board without room for piles stays where it was.
        MoveUp(level, up);
        if (random.Chance(0.5f))
            piles = {{{row, 6}, int(TileMoveDirectionType::Left)}, {{row, 8}, int(TileMoveDirectionType::Right)}};
        else
            piles = {{{row, 1}, int(TileMoveDirectionType::Right)}, {{row, 13}, int(TileMoveDirectionType::Left)}};
    }
    // Piles start at layer 1, beside the picture; where they are higher than it, they add layers
    // on top without a gap.
    for (auto [place, fan] : piles)
        for (int layer = 1; layer <= height; ++layer)
            level.layers[layer][place] = {fan};
}

// Bands of about as many tiles each.
void DivideIntoBands(Sketch& level, int count)
{
    const int total = level.TileCount();
    int first = 1, tiles = 0;
    for (const auto& [number, layer] : level.layers) {
        tiles += int(layer.size());
        const bool isLast = number == level.layers.rbegin()->first;
        // Compares the tiles so far with the share of all bands up to this one. For layers of 20,
        // 16 and 9 in two bands, 40 < 45 goes on, 72 >= 45 closes layers 1 to 2, and layer 3
        // closes as the last. A layer closes one band at most, so there may be fewer than count.
        if (isLast || tiles * count >= total * int(level.bands.size() + 1)) {
            level.bands.push_back({first, number, 0});
            first = number + 1;
        }
    }
}

// How much it hurts to leave a tile out: nobody misses those that lie deep and hidden.
int Loss(const Board& board, int tile)
{
    const Board::Spot& spot = board.spots[tile];
    int seen = 0;
    for (const CellSet& corner : spot.corners)
        seen += corner.IsEmpty();
    const bool isPile = spot.tile.kind != Tile::Dealt;
    // A covered tile in layer 2 with one corner showing costs 22, an open one there at least 102.
    // Between equals the layer decides, and the lower tile goes first.
    return 100 * (isPile || spot.above.IsEmpty()) + 20 * seen + spot.layer;
}

// Leaves out one or two tiles, so that the rest of the band comes in threes. The board stays symmetric if it was.
void TrimToThrees(Sketch& level, TileLevelRandomLayerData band)
{
    const Board board(level);
    std::vector<int> tiles;
    int surplus = 0;
    for (int i = 0; i < int(board.spots.size()); ++i) {
        const int layer = board.spots[i].layer;
        if (layer < band.Layer1 || layer > band.Layer2)
            continue;
        surplus = (surplus + 1) % 3;
        if (level.layers[layer].size() > 2) // no layer may vanish
            tiles.push_back(i);
    }
    std::stable_sort(tiles.begin(), tiles.end(), [&](int a, int b) { return Loss(board, a) < Loss(board, b); });
    auto remove = [&](int tile) {
        surplus -= int(level.layers[board.spots[tile].layer].erase(board.spots[tile].place));
    };
    // Keeps the symmetry: of 20 tiles in a band two must go, a mirrored pair; of 19 one must, from
    // the middle axis. Cheap tiles are tried first. If nothing fits, the loop after this one takes
    // the cheapest tiles wherever they lie.
    for (int tile : tiles) {
        const int twin = board.Find(board.spots[tile].layer, board.spots[tile].place.Mirrored());
        if (surplus == 2 && twin >= 0 && twin != tile) {
            remove(tile);
            remove(twin);
        } else if (surplus == 1 && twin == tile) {
            remove(tile);
        }
    }
    for (int tile : tiles)
        if (surplus > 0)
            remove(tile);
}

// Ice needs a neighbour to break it; glue needs a pair. All lie where people soon see them, mystery tiles on top.
class Specials {
public:
    Specials(Sketch& level, int attachment, Random& random) : level(level), attachment(attachment), random(random) {}

    void Place(int count)
    {
        const Board board(level);
        std::vector<int> tiles;
        for (int i = 0; i < int(board.spots.size()); ++i)
            if (board.spots[i].tile.kind == Tile::Dealt)
                tiles.push_back(i);
        // The shuffle decides among tiles of equal Order, because the stable sort keeps their
        // sequence.
        random.Shuffle(tiles);
        const int top = level.layers.rbegin()->first;
        std::stable_sort(tiles.begin(), tiles.end(),
                         [&](int a, int b) { return Order(board.spots[a], top) < Order(board.spots[b], top); });
        for (int tile : tiles) {
            // Asked once per tile, while a glued pair and another at the mirrored place add four,
            // so glue at 2 of 4 may end at 6.
            if (placed >= count)
                return;
            const Board::Spot& spot = board.spots[tile];
            TryAt(spot.layer, spot.place);
            if (spot.place.Mirrored() != spot.place)
                TryAt(spot.layer, spot.place.Mirrored());
        }
    }

private:
    int Order(const Board::Spot& spot, int top) const
    {
        // Mystery tiles start from the top layer. For the others, open tiles and those under a
        // single one rank alike.
        return attachment == Attach::Mystery ? top - spot.layer : std::max(0, spot.above.Count() - 1);
    }

    void TryAt(int number, ::Place place)
    {
        Layer& layer = level.layers[number];
        if (!IsFree(layer, place))
            return;
        if (attachment == Attach::Glue) {
            const ::Place next{place.row, place.column + 2};
            // A pair is a tile and the next one on its right. Glue directly before or after it
            // would make a longer row, no longer a pair.
            if (!IsFree(layer, next) || IsGlued(layer, {place.row, place.column - 2}) ||
                IsGlued(layer, {place.row, place.column + 4}))
                return;
            layer[next].attachment = attachment;
            ++placed;
        } else if (attachment == Attach::Ice && !HasFreeNeighbour(layer, place)) {
            return;
        }
        layer[place].attachment = attachment;
        ++placed;
    }

    static bool IsFree(const Layer& layer, ::Place place)
    {
        const auto tile = layer.find(place);
        return tile != layer.end() && tile->second.attachment == Attach::None && tile->second.kind == Tile::Dealt;
    }

    static bool IsGlued(const Layer& layer, ::Place place)
    {
        const auto tile = layer.find(place);
        return tile != layer.end() && tile->second.attachment == Attach::Glue;
    }

    // Whole rows of ice would thaw all at once, so plain tiles stay between them.
    static bool HasFreeNeighbour(const Layer& layer, ::Place place)
    {
        int plain = 0, iced = 0;
        for (const auto& [other, tile] : layer) {
            const int down = abs(other.row - place.row), across = abs(other.column - place.column);
            // Tiles are two cells wide, so these share an edge or half of one; at 2 and 2 they
            // would meet only at a corner.
            if ((down == 2 && across < 2) || (across == 2 && down < 2))
                ++(tile.attachment == Attach::Ice ? iced : plain);
        }
        return plain > 1 && iced == 0;
    }

    Sketch& level;
    int attachment;
    Random& random;
    int placed = 0;
};

// Layers are numbered without gaps, as fans and bands need it.
void DropEmptyLayers(Sketch& level)
{
    std::map<int, Layer> layers;
    // The map goes through its numbers in order, so layers 1, 3 and 4 become 1, 2 and 3.
    for (auto& [number, layer] : level.layers)
        if (!layer.empty())
            layers[int(layers.size()) + 1] = std::move(layer);
    level.layers = std::move(layers);
}

} // namespace

Sketch Draft(const Idea& idea, Random& random)
{
    Sketch level;
    Stack(level, *idea.picture, idea.relief, idea.layers);
    if (idea.top) {
        const int firstOfTop = int(level.layers.size()) + 1;
        Stack(level, *idea.top, Relief::Dome, idea.topLayers);
        SweepAround(level, firstOfTop);
        DropEmptyLayers(level);
    }
    if (idea.pileHeight > 0)
        AddPiles(level, idea.pileHeight, random);
    DivideIntoBands(level, idea.bands);
    for (TileLevelRandomLayerData band : level.bands)
        TrimToThrees(level, band);
    for (int special : idea.specials)
        Specials(level, special, random).Place(idea.specialCount);
    return level;
}
