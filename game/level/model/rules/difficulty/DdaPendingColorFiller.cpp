/*
 * Paints tiles in threes and carries what a three still lacks in pending from one call to the
 * next. FillSegment pays these debts first and then begins new threes, so the segments have to
 * come in order and FinishTop last. FinishTop pays the rest, if need be by repainting tiles
 * outside its own slots, and the repair then evens out the kinds that lost some. The slots point
 * into the level, so a painted tile is changed at once.
 */
#include "game/level/model/rules/difficulty/DdaPendingColorFiller.h"

#include "game/framework/Log.h"
#include "game/level/model/rules/difficulty/DdaConstants.h"

#include <algorithm>
#include <map>

namespace {

using Slots = DdaPendingColorFiller::Slots;

template <class List, class T> bool Contains(const List& list, const T& what)
{
    return std::ranges::find(list, what) != list.end();
}

// Paints the first ones, as many as there are, and takes them off the list.
int Paint(Slots& slots, int count, int colorId)
{
    // A count beyond the list paints fewer, so callers must compare the answer with what they
    // asked for.
    const int painted = std::min(count, static_cast<int>(slots.size()));
    for (int i = 0; i < painted; ++i)
        slots[static_cast<size_t>(i)]->TileID = colorId;
    slots.erase(slots.begin(), slots.begin() + painted);
    return painted;
}

} // namespace

Slots DdaPendingColorFiller::FillSegment(Slots freeSlots, int maxNewColors)
{
    if (freeSlots.empty() || selectedColors.empty())
        return freeSlots;
    // Shuffled once, so that taking slots from the front spreads each kind at random.
    random.Shuffle(freeSlots);
    PaintPending(freeSlots);
    std::vector<int> usedInSegment;
    for (const PendingColor& color : pending)
        usedInSegment.push_back(color.ColorId);
    if (freeSlots.size() < 3)
        return freeSlots;
    for (int i = 0; i < maxNewColors && !freeSlots.empty(); ++i) {
        usedInSegment.push_back(PickColor(usedInSegment));
        // Seven slots and room for three new kinds are painted 3, 3 and 1, and the last kind goes
        // on to the next segment with a need of 2.
        const int painted = Paint(freeSlots, 3, usedInSegment.back());
        if (painted < 3)
            pending.push_back({usedInSegment.back(), 3 - painted});
    }
    return freeSlots;
}

void DdaPendingColorFiller::PaintPending(Slots& slots)
{
    // The oldest debts come first; when the slots run out, later ones paint nothing and keep their
    // need.
    for (PendingColor& color : pending)
        color.Need -= Paint(slots, color.Need, color.ColorId);
    std::erase_if(pending, [](const PendingColor& color) { return color.Need <= 0; });
}

// One that the segment has not had yet, as long as there is any.
int DdaPendingColorFiller::PickColor(const std::vector<int>& usedInSegment)
{
    std::vector<int> fresh = selectedColors;
    std::erase_if(fresh, [&](int color) { return Contains(usedInSegment, color); });
    const std::vector<int>& choice = fresh.empty() ? selectedColors : fresh;
    return random.Choose(choice);
}

void DdaPendingColorFiller::FinishTop(Slots remainingSlots)
{
    if (!selectedColors.empty()) {
        Slots painted = remainingSlots; // nobody borrows these
        PaintPending(remainingSlots);
        while (!remainingSlots.empty()) {
            const int color = PickColor({});
            // A full three is entered with a need of 0, which the borrowing passes over and the
            // erase below it removes.
            pending.push_back({color, 3 - Paint(remainingSlots, 3, color)});
        }
        for (PendingColor& color : pending)
            for (; color.Need > 0; --color.Need) {
                TileInfo* borrowed = TryBorrowOneDyedTile(painted);
                if (!borrowed)
                    break;
                borrowed->TileID = color.ColorId;
                // Kept out of later searches, or the next debt could take the same tile again.
                painted.push_back(borrowed);
            }
        std::erase_if(pending, [](const PendingColor& color) { return color.Need <= 0; });
    }
    RepairRegularColorsMod3();
}

// Two passes, because one roadblock tile shuts out all tiles of its kind, even those met before
// it.
Slots DdaPendingColorFiller::RegularTiles()
{
    std::vector<int> roadblockColors;
    level.EachTile([&](int, int, TileInfo& tile) {
        if (tile.IsDdaRoadblockTile)
            roadblockColors.push_back(tile.TileID);
    });
    Slots tiles;
    level.EachTile([&](int, int, TileInfo& tile) {
        if (tile.TileID >= 2 && !DdaConstants::IsSpecialTile(tile.TileID) && !Contains(roadblockColors, tile.TileID))
            tiles.push_back(&tile);
    });
    return tiles;
}

TileInfo* DdaPendingColorFiller::TryBorrowOneDyedTile(const Slots& exclude)
{
    for (TileInfo* tile : RegularTiles())
        if (!Contains(exclude, tile))
            return tile;
    return nullptr;
}

// The last tiles of each kind that are too many make threes of other kinds.
void DdaPendingColorFiller::RepairRegularColorsMod3()
{
    constexpr int Passes = 8;
    for (int pass = 0; pass < Passes; ++pass) {
        std::map<int, Slots> byColor;
        for (TileInfo* tile : RegularTiles())
            byColor[tile->TileID].push_back(tile);
        Slots overflow;
        std::vector<int> palette = selectedColors;
        for (const auto& [color, tiles] : byColor) {
            // Of seven tiles of a kind the last one goes, of eight the last two.
            overflow.insert(overflow.end(), tiles.end() - static_cast<std::ptrdiff_t>(tiles.size() % 3), tiles.end());
            if (selectedColors.empty())
                palette.push_back(color);
        }
        if (overflow.empty())
            return;
        // The remainders add up to a multiple of three whenever the regular tiles do. Only
        // otherwise is borrowing needed, and it takes from kinds that were even, which is why
        // another pass follows.
        while (overflow.size() % 3 > 0)
            if (TileInfo* borrowed = TryBorrowOneDyedTile(overflow))
                overflow.push_back(borrowed);
            else
                break;
        if (overflow.size() < 3) {
            Log::Warning("[DDA2] RepairMod3 overflow 不足 3（count={0}），停止修复", overflow.size());
            return;
        }
        while (overflow.size() >= 3)
            Paint(overflow, 3, random.Choose(palette));
    }
    Log::Warning("[DDA2] RepairMod3 超过迭代上限，仍可能存在非 3 倍数花色");
}
