/*
 * Picks the next tile to tap by scoring what a player with given habits would see. Each choice
 * starts with Look, which rebuilds the sets of spots, the rack and the wishes by kind; the other
 * methods read that state. Every wanted kind is then valued as a three to complete, and the best
 * plan yields its first tap; without a plan that fits the rack, free tiles are judged one by one.
 * Spots are numbered by a Terrain made once in the constructor, so a Player fits a board whose
 * tiles stay in the cells they had then.
 */
#include "game/level/model/rules/search/Player.h"

#include "game/level/model/rules/difficulty/DdaConstants.h"

#include <algorithm>

namespace {

// Lies far below what the scores reach, which are some tens at most, so that a strict comparison
// with it also tells whether anything was found.
constexpr float Hopeless = -1000;

// Gold and keys have far larger numbers, and so may the tiles of an edited level.
int SmallKind(int tileId)
{
    // Kinds index arrays of 64 entries, so the result must stay within 0 to 63. Other ids above 61
    // fall together: 70 and 99 both become 61 and count as one kind.
    return tileId == DdaConstants::GoldTileID ? 62 : tileId == DdaConstants::KeyTileID ? 63 : std::clamp(tileId, 0, 61);
}

} // namespace

// Sorted insertion into eight entries. A full list drops the newcomer if it is no easier than the
// last one, otherwise the last one falls out. Equal depths keep their order of arrival: 2 added to
// 1, 3, 3 gives 1, 2, 3, 3.
void Player::Wishes::Add(Wish wish)
{
    const int last = static_cast<int>(list.size()) - 1;
    int at = std::min(count, last);
    if (count > last && list[static_cast<size_t>(last)].depth <= wish.depth)
        return;
    for (; at > 0 && list[static_cast<size_t>(at - 1)].depth > wish.depth; --at)
        list[static_cast<size_t>(at)] = list[static_cast<size_t>(at - 1)];
    list[static_cast<size_t>(at)] = wish;
    count = std::min(count + 1, last + 1);
}

void Player::Rack::Add(int kind)
{
    uint8_t& count = counts[static_cast<size_t>(kind)];
    ++total;
    // With two of the kind among five tiles, the third makes six for a moment and leaves three.
    if (++count == 3) {
        count = 0;
        total -= 3;
    }
}

Player::Player(LevelRun& run, const Habits& habits, Random& random)
    : run(run), habits(habits), random(random), terrain(run)
{
}

TileItem* Player::ChooseTap()
{
    Look();
    float best = Hopeless;
    CellSet bestPlan;
    int bestKind = 0;
    for (int kind : wanted) {
        CellSet plan;
        if (const float value = ValueOfThree(kind, plan); value > best) {
            best = value;
            bestPlan = plan;
            bestKind = kind;
        }
    }
    const int choice = best > Hopeless ? FirstOf(bestPlan, bestKind) : BestGuess();
    return choice < 0 ? nullptr : tiles[static_cast<size_t>(choice)];
}

void Player::Look()
{
    onBoard = hidden = free = {};
    rack = {};
    // This needs the old list of wanted kinds, so it must come before that is cleared; otherwise
    // counts from the last look would remain.
    for (int kind : wanted)
        wishes[static_cast<size_t>(kind)].count = 0;
    wanted.clear();

    for (const ChooseBar::Group& group : run.Rack()) {
        rack.counts[static_cast<size_t>(SmallKind(group.TileID))] = static_cast<uint8_t>(group.Count());
        rack.total += group.Count();
    }
    const std::vector<TileMap::Layer>& layers = run.Board().Layers();
    for (size_t layer = 0; layer < layers.size(); ++layer)
        for (int cell : layers[layer].Taken) {
            TileItem& tile = *layers[layer].Tiles[static_cast<size_t>(cell)];
            const int spot = terrain.NumberOf(layer, cell);
            onBoard.Add(spot);
            if (tile.IsMysteryTile())
                hidden.Add(spot);
            if (run.CanTake(tile))
                free.Add(spot);
            // These two arrays are not cleared between looks. An entry holds for now only if its
            // spot is in onBoard.
            kinds[static_cast<size_t>(spot)] = static_cast<uint8_t>(SmallKind(tile.Data.TileID));
            tiles[static_cast<size_t>(spot)] = &tile;
        }
    // A second pass, because depth and notice depend on the complete onBoard, and notice on the
    // rack as well.
    for (int spot : onBoard) {
        if (!Notices(spot))
            continue;
        const bool isIced = tiles[static_cast<size_t>(spot)]->Data.AttachID == Attach::Ice;
        // Of the tiles to dig away, only those still there count, and ice counts like two more.
        // Two tiles above an iced one make depth 4: too far for a reach of 2, within one of 6.
        const int depth = (terrain.At(spot).dig & onBoard).Count() + 2 * isIced;
        if (depth > habits.reach)
            continue;
        Wishes& wish = wishes[static_cast<size_t>(KindAt(spot))];
        if (wish.count == 0)
            wanted.push_back(KindAt(spot));
        wish.Add({static_cast<uint8_t>(spot), static_cast<uint8_t>(depth)});
    }
}

bool Player::Notices(int spot) const
{
    if (habits.knowsAll)
        return true;
    if (hidden.Has(spot))
        return false;
    const float missed = 1 - habits.attention;
    // With an attention of 0.8 a tile is missed with a chance of 0.2, but one whose kind is in the
    // rack with 0.04.
    if (random.Chance(InRack(KindAt(spot)) > 0 ? missed * missed : missed)) // people look for what they need
        return false;
    return std::ranges::count_if(terrain.At(spot).corners, [this](const CellSet& c) { return !onBoard.Meets(c); }) >= 2;
}

// What it is worth to complete a three of this kind, and which tiles that takes.
float Player::ValueOfThree(int kind, CellSet& plan) const
{
    const Wishes& wish = wishes[static_cast<size_t>(kind)];
    const int needed = 3 - InRack(kind);
    if (wish.count < needed)
        return Hopeless;
    // Wishes are sorted by depth, so the first ones are the cheapest. Tiles that lie in the way of
    // several of them enter the plan once.
    for (int i = 0; i < needed; ++i) {
        const int spot = wish.list[static_cast<size_t>(i)].spot;
        plan = plan | (terrain.At(spot).dig & onBoard);
        plan.Add(spot);
    }
    Rack after = rack;
    int fullest = 0;
    for (int spot : plan)
        if (KindAt(spot) != kind) {
            after.Add(KindAt(spot));
            fullest = std::max(fullest, after.total);
        }
    // The wanted tiles come last, and the third one takes its three away, so the peak is one short
    // of them. With 4 in the rack, one of them of this kind, and one other tile in the way: 5 + 2
    // - 1 = 6.
    fullest = std::max(fullest, after.total + needed - 1);
    if (fullest >= run.TileCellNum())
        return Hopeless;
    // What remains in the rack weighs most, then the peak, then newly opened tiles. In the example
    // above 4 remain; with 2 tiles uncovered that is -6 - 2.4 + 0.3 = -8.1 before whim.
    return -1.5f * static_cast<float>(after.total - InRack(kind)) - 0.4f * static_cast<float>(fullest) +
           0.15f * static_cast<float>(Uncovered(plan)) + habits.whim * random.Unit() * 2;
}

// Tiles that come free when these go.
int Player::Uncovered(const CellSet& plan) const
{
    const CellSet left = onBoard - plan;
    CellSet below;
    for (int spot : plan)
        below = below | terrain.At(spot).below;
    int count = 0;
    // A tile under two others does not count while one of them stays.
    for (int spot : below& left)
        count += !left.Meets(terrain.At(spot).above);
    return count;
}

int Player::FirstOf(const CellSet& plan, int kind) const
{
    int choice = -1;
    // Tiles of other kinds go before those of the three, so that its own tiles do not fill the
    // rack while the way is still being cleared. If nothing in the plan can be taken, the guess
    // decides.
    for (int spot : plan)
        if (CanTake(spot) && (choice < 0 || KindAt(spot) != kind))
            choice = spot;
    return choice >= 0 ? choice : BestGuess();
}

// No three in sight: pairs are good, and so is what brings new tiles to light.
int Player::BestGuess() const
{
    int choice = -1;
    float best = Hopeless;
    for (int spot : free) {
        CellSet itself;
        itself.Add(spot);
        const int kind = KindAt(spot);
        // The kind of a mystery tile is stored too, so it must be kept out of the score unless the
        // player knows all.
        const bool isKnown = habits.knowsAll || !hidden.Has(spot);
        const auto kindsInSight = static_cast<float>(std::max<size_t>(wanted.size(), 1));
        // A known tile with one of its kind in the rack, three wishes and one tile uncovered gets
        // 0.5 + 1.2 + 1.2 = 2.9 before whim. A hidden one that uncovers nothing, with 4 in the
        // rack and 4 kinds in sight, gets 1.2.
        const float value =
            0.5f * static_cast<float>(Uncovered(itself)) + habits.whim * random.Unit() * 2 +
            (isKnown ? 1.2f * static_cast<float>(InRack(kind)) +
                           0.4f * static_cast<float>(std::min(wishes[static_cast<size_t>(kind)].count, 3))
                     : 1.2f * static_cast<float>(rack.total) / kindsInSight); // it may be any kind
        if (value > best) {
            best = value;
            choice = spot;
        }
    }
    return choice;
}
