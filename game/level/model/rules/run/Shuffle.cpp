/*
 * Shuffles the tiles of a board and brings a few of the kind that the rack waits for to the top. A
 * place is the position of a tile as the board is walked, and order tells for each place the
 * number, from 1 on, of the tile that comes there. A random order is made first, then bent by
 * swaps in favour of the preferred kind, and at last turned into the list by which the board
 * rearranges itself. Attachments are worked out before the move and written after it.
 */
#include "game/level/model/rules/run/Shuffle.h"

#include <algorithm>

namespace {

// A kind that should come into the open, and how many tiles of it.
struct Preference {
    int count = 0;
    int kind = 0;
};

Preference ResolveShufflePreferTile(const TileMap& board, const ChooseBar& rack)
{
    const ChooseBar::Group* last = nullptr;
    const ChooseBar::Group* pair = nullptr;
    for (const ChooseBar::Group& group : rack) {
        if (!last || group.Place > last->Place)
            last = &group;
        if (group.Count() > 1 && (!pair || group.Place < pair->Place))
            pair = &group;
    }
    // The oldest pair by place lacks one tile, a newest single lacks two, and with an empty rack
    // three tiles of one kind from the board make a fresh start.
    if (pair)
        return {1, pair->TileID};
    if (last)
        return {2, last->TileID};
    int kind = 0;
    for (const TileItem& tile : board)
        kind = tile.Data.TileID;
    return {3, kind};
}

// Sends them to places that lie open. Whoever was to go there goes where they would have gone.
void BiasShufflePreferTilesToSurface(std::vector<int>& order, const TileList& tiles, Preference preference,
                                     Random& random)
{
    std::vector<int> preferred, surface; // as numbers of tiles and places, from 1 on
    for (int number = 1; number <= static_cast<int>(tiles.size()); ++number) {
        const TileItem& tile = *tiles[static_cast<size_t>(number - 1)];
        if (tile.Data.TileID == preference.kind && static_cast<int>(preferred.size()) < preference.count)
            preferred.push_back(number);
        if (!tile.IsBeCover() && tile.State() == TileItemState::None)
            surface.push_back(number);
    }
    for (; !preferred.empty() && !surface.empty(); preferred.pop_back()) {
        const int place = random.Take(surface);
        // A swap keeps each number in order exactly once, but can leave a tile at home: in {2, 3,
        // 1}, tile 1 sent to place 1 gives {1, 3, 2}.
        std::iter_swap(std::ranges::find(order, preferred.back()), order.begin() + (place - 1));
    }
}

// Mystery and gold go with their tiles; ice, glue and oil drums stay where they are.
int ResolveShuffleAttachId(int atPlace, const TileItem& tile)
{
    if (tile.Data.AttachID == Attach::Mystery || atPlace == Attach::Mystery || atPlace == Attach::Gold)
        return tile.Data.AttachID;
    return tile.Data.AttachID == Attach::Gold ? Attach::Gold : atPlace;
}

} // namespace

std::vector<int> PlinketUtil::GetRandmonList(int count, Random& random)
{
    std::vector<int> order;
    if (count < 2)
        return order;
    for (int number = 1; number <= count; ++number)
        order.push_back(number);
    // The partner is drawn from below last, so no number stays in its own place. For three: {1, 2,
    // 3} with draws 0 and 0 becomes {3, 2, 1}, then {2, 3, 1}.
    for (int last = count - 1; last > 0; --last) // one great circle
        std::swap(order[static_cast<size_t>(last)], order[static_cast<size_t>(random.Range(0, last))]);
    return order;
}

TileList ShuffleTiles(TileMap& board, const ChooseBar& rack, Random& random)
{
    TileList tiles;
    for (TileItem& tile : board)
        tiles.push_back(&tile);
    std::vector<int> order = PlinketUtil::GetRandmonList(static_cast<int>(tiles.size()), random);
    if (order.empty())
        return {};
    BiasShufflePreferTilesToSurface(order, tiles, ResolveShufflePreferTile(board, rack), random);

    TileList moved;
    std::vector<int> attachments;
    // Both the old tile of a place and its new one are asked for their attachment, so nothing may
    // be written until this loop is through.
    for (size_t place = 0; place < tiles.size(); ++place) {
        moved.push_back(tiles[static_cast<size_t>(order[place] - 1)]);
        attachments.push_back(ResolveShuffleAttachId(tiles[place]->Data.AttachID, *moved.back()));
    }
    board.Rearrange(moved);
    for (size_t place = 0; place < moved.size(); ++place) {
        moved[place]->Data.AttachID = attachments[place];
        moved[place]->Data.IsDdaRoadblockTile = false;
    }
    return moved;
}
