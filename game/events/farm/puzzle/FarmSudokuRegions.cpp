/*
 * Divides a board round planted animals in two ways, and tests the sizes that come out. Both ways
 * start from a Ground, where the bed of each animal has its row as colour, and add free beds one
 * by one to a neighbouring colour, small ones first, so that each colour stays in one piece.
 * Growth weighs a step against all other placements; Flooding looks only at sizes. An empty result
 * means a dead end, and HaveGoodSizes turns it down too. A Growth or Flooding serves for one run.
 */
#include "game/events/farm/puzzle/FarmSudokuRegions.h"

#include <algorithm>
#include <bit>
#include <numeric>
#include <optional>

namespace {

constexpr int Nobody = -1;

// A board on which only the beds with an animal have a colour yet.
class Ground {
public:
    // On size 4, the placement 1, 3, 0, 2 gives bed 1 colour 0, bed 7 colour 1, bed 8 colour 2 and
    // bed 14 colour 3.
    Ground(const FarmSudokuPlacements::Columns& planted, int size)
        : size(size), regions(static_cast<size_t>(size * size), Nobody), sizes(static_cast<size_t>(size), 1)
    {
        for (int row = 0; row < size; ++row)
            regions[static_cast<size_t>(row * size + planted[static_cast<size_t>(row)])] = row;
    }

    // Holds up to four beds or colours without allocating. Only the first count entries are set,
    // and begin and end keep to them.
    struct Neighbours {
        std::array<int, 4> list;
        int count = 0;

        const int* begin() const { return list.data(); }
        const int* end() const { return list.data() + count; }
    };
    Neighbours NeighboursOf(int cell) const
    {
        Neighbours found;
        const int row = cell / size, column = cell % size;
        if (row > 0)
            found.list[static_cast<size_t>(found.count++)] = cell - size;
        if (row + 1 < size)
            found.list[static_cast<size_t>(found.count++)] = cell + size;
        if (column > 0)
            found.list[static_cast<size_t>(found.count++)] = cell - 1;
        if (column + 1 < size)
            found.list[static_cast<size_t>(found.count++)] = cell + 1;
        return found;
    }

    int RegionOf(int cell) const { return regions[static_cast<size_t>(cell)]; }
    int SizeOf(int region) const { return sizes[static_cast<size_t>(region)]; }
    bool IsFree(int cell) const { return RegionOf(cell) == Nobody; }
    // The bed has to be free: a colour it had before would go on counting it.
    void Join(int cell, int region)
    {
        regions[static_cast<size_t>(cell)] = region;
        ++sizes[static_cast<size_t>(region)];
    }

    int size;
    std::vector<int> regions;

private:
    std::vector<int> sizes;
};

// Keeps an eye on all other placements. One is out of the question as soon as two of its animals share a colour; it
// would become a second solution if all of them had colours of their own.
class Growth {
public:
    // others takes its length from placements, so it has to stay declared after it.
    Growth(const FarmSudokuPlacements::Columns& planted, int size, Random& random)
        : ground(planted, size), placements(FarmSudokuPlacements::Of(size)), random(random),
          entry(random.Range(0, size)), others(placements.all.size()), order(static_cast<size_t>(size * size))
    {
        std::iota(order.begin(), order.end(), 0);
        for (size_t i = 0; i < others.size(); ++i) {
            const FarmSudokuPlacements::Columns& columns = placements.all[i];
            others[i].isPossible = columns != planted;
            possible += others[i].isPossible;
            // Where a placement shares a bed with the planted one, its animal already stands in
            // the colour of that row. Its other animals have none yet.
            for (int row = 0; row < size; ++row)
                if (columns[static_cast<size_t>(row)] == planted[static_cast<size_t>(row)])
                    others[i].colours |= 1u << row;
        }
    }

    std::vector<int> Run()
    {
        const int size = ground.size;
        // Each step colours one bed, 56 in all on size 8. Large colours are asked only when no
        // small one has a step, even if theirs would rule something out.
        for (int left = size * size - size; left > 0; --left) {
            std::optional<Step> step = Choose(true);
            if (!step)
                step = Choose(false);
            if (!step)
                return {};
            Take(*step);
        }
        return possible == 0 ? std::move(ground.regions) : std::vector<int>();
    }

private:
    struct Other {
        unsigned colours = 0; // that its animals stand in so far
        bool isPossible = false;
    };
    struct Step {
        int cell, region;
    };
    enum class Effect { None, RulesOut, Completes };

    // The first that rules something out, else the first that does no harm.
    std::optional<Step> Choose(bool onlySmall)
    {
        // A step that completes another placement is not returned. If there is no other kind, the
        // result is none.
        std::optional<Step> harmless;
        random.Shuffle(order);
        for (const int cell : order)
            if (ground.IsFree(cell))
                for (const int region : RegionsBeside(cell, onlySmall)) {
                    const Effect effect = EffectOf(cell, region);
                    if (effect == Effect::RulesOut)
                        return Step{cell, region};
                    if (effect == Effect::None && !harmless)
                        harmless = Step{cell, region};
                }
        return harmless;
    }

    Ground::Neighbours RegionsBeside(int cell, bool onlySmall)
    {
        Ground::Neighbours regions;
        for (const int neighbour : ground.NeighboursOf(cell)) {
            // A colour that touches the bed twice is listed once, and the entry not at all. On
            // size 8, onlySmall leaves the colours with 1 to 3 beds.
            const int region = ground.RegionOf(neighbour);
            if (region == Nobody || region == entry || std::ranges::find(regions, region) != regions.end() ||
                (onlySmall && ground.SizeOf(region) >= FarmSudokuRegions::LeastOfOthers(ground.size)))
                continue;
            regions.list[static_cast<size_t>(regions.count++)] = region;
        }
        // Shuffled, so that the fixed order of the neighbours favours no colour.
        for (int i = regions.count - 1; i > 0; --i)
            std::swap(regions.list[static_cast<size_t>(i)], regions.list[static_cast<size_t>(random.Range(0, i + 1))]);
        return regions;
    }

    Effect EffectOf(int cell, int region) const
    {
        // On size 8, take a placement whose animals stand in 7 colours so far. If this bed gave it
        // the eighth, it would be a second solution, so Completes is returned at once, whatever
        // the step rules out elsewhere. If the bed gave it one of its 7 again, it would be ruled
        // out.
        Effect effect = Effect::None;
        for (const int i : placements.through[static_cast<size_t>(cell)]) {
            const Other& other = others[static_cast<size_t>(i)];
            if (!other.isPossible)
                continue;
            if (other.colours >> region & 1)
                effect = Effect::RulesOut;
            else if (std::popcount(other.colours) + 1 == ground.size)
                return Effect::Completes;
        }
        return effect;
    }

    void Take(Step step)
    {
        ground.Join(step.cell, step.region);
        // Only placements with an animal in this bed are touched. Each lowers possible once at
        // most, as isPossible is cleared along with it.
        for (const int i : placements.through[static_cast<size_t>(step.cell)]) {
            Other& other = others[static_cast<size_t>(i)];
            if (other.isPossible && other.colours >> step.region & 1) {
                other.isPossible = false;
                --possible;
            }
            other.colours |= 1u << step.region;
        }
    }

    Ground ground;
    const FarmSudokuPlacements& placements;
    Random& random;
    int entry; // stays a single bed
    std::vector<Other> others;
    int possible = 0;
    std::vector<int> order; // of the beds
};

// Fills the board without a thought of other solutions, one bed a round, to the first colour in a
// shuffled order that may grow and has room.
class Flooding {
public:
    Flooding(const FarmSudokuPlacements::Columns& planted, int size, bool isOpening, Random& random)
        : ground(planted, size), random(random), entry(random.Range(0, size)),
          mostOfEntry(isOpening ? 1 : random.Range(1, 3)), order(static_cast<size_t>(size))
    {
        std::iota(order.begin(), order.end(), 0);
    }

    // Small colours go first. One that is shut in stays as it is.
    std::vector<int> Run()
    {
        while (std::ranges::find(ground.regions, Nobody) != ground.regions.end()) {
            random.Shuffle(order);
            // any_of is used for what it does: it stops at the first colour that has grown, so
            // that the order is shuffled anew for the next bed.
            const auto grows = [this](bool onlySmall) {
                return std::ranges::any_of(
                    order, [=, this](int region) { return MayGrow(region, onlySmall) && Grow(region); });
            };
            // Nothing grows when the free beds that are left touch only the entry, and that one is
            // full.
            if (!grows(true) && !grows(false))
                return {};
        }
        return std::move(ground.regions);
    }

private:
    bool MayGrow(int region, bool onlySmall) const
    {
        const int size = ground.SizeOf(region);
        // The entry has a limit of its own, whichever round it is. The others have none once
        // onlySmall is off.
        if (region == entry)
            return size < mostOfEntry;
        return !onlySmall || size < FarmSudokuRegions::LeastOfOthers(ground.size);
    }

    bool Grow(int region)
    {
        // A bed is listed once however many of its neighbours have the colour, so each has the
        // same chance.
        std::vector<int> shore;
        for (int cell = 0; cell < ground.size * ground.size; ++cell)
            if (ground.IsFree(cell) && std::ranges::any_of(ground.NeighboursOf(cell), [=, this](int neighbour) {
                    return ground.RegionOf(neighbour) == region;
                }))
                shore.push_back(cell);
        if (!shore.empty())
            ground.Join(random.Choose(shore), region);
        return !shore.empty();
    }

    Ground ground;
    Random& random;
    int entry;
    int mostOfEntry;
    std::vector<int> order; // of the colours
};

} // namespace

std::vector<int> FarmSudokuRegions::Grow(const FarmSudokuPlacements::Columns& planted, int size, Random& random)
{
    return Growth(planted, size, random).Run();
}

std::vector<int> FarmSudokuRegions::Flood(const FarmSudokuPlacements::Columns& planted, int size, bool isOpening,
                                          Random& random)
{
    return Flooding(planted, size, isOpening, random).Run();
}

bool FarmSudokuRegions::HaveGoodSizes(const std::vector<int>& regions, int size, bool isOpening)
{
    int singles = 0, pairs = 0;
    for (int region = 0; region < size; ++region) {
        const auto beds = std::ranges::count(regions, region);
        singles += beds == 1;
        pairs += beds == 2;
        // On size 8 the least is 4, so a colour with 3 beds is turned down. One single and two
        // pairs pass only where a stage opens; elsewhere exactly one colour may have fewer than 3
        // beds, and that may be a pair.
        if (beds < 1 || (beds > 2 && beds < LeastOfOthers(size)))
            return false;
    }
    return isOpening ? singles == 1 : singles + pairs == 1;
}
