/*
 * Colours a whole board at random, with no animals planted. The first colour gets its one or two
 * beds before the rest and has no shore, so it does not grow; then each other colour gets a seed,
 * and all of them grow by a bed a round until none can. Whether the result has a solution is not
 * checked here. Run moves the board out, so a Division serves for one run.
 */
#include "game/events/farm/puzzle/FarmSudokuRegionGenerator.h"

#include <algorithm>

namespace {

constexpr int Nobody = -1;

class Division {
public:
    Division(int size, Random& random) : size(size), random(random), regions(static_cast<size_t>(size * size), Nobody)
    {
    }

    std::vector<int> Run(bool beginsWithPair)
    {
        const int first = random.Range(0, size * size);
        At(first) = 0;
        if (const std::vector<int> beside = Beside(first, Nobody); beginsWithPair && !beside.empty())
            At(random.Choose(beside)) = 0;
        Sow();
        while (GrowAll())
            ;
        FillGaps();
        return std::move(regions);
    }

private:
    int& At(int cell) { return regions[static_cast<size_t>(cell)]; }

    // The neighbours whose colour has at least that number; with Nobody, those that have none yet.
    std::vector<int> Beside(int cell, int least)
    {
        std::vector<int> found;
        // The flag is tested before the neighbour is read: cell - size may be negative, and cell +
        // 1 may lie in the next row.
        const auto add = [&](bool isInside, int neighbour) {
            if (isInside && (least == Nobody ? At(neighbour) == Nobody : At(neighbour) >= least))
                found.push_back(neighbour);
        };
        add(cell >= size, cell - size);
        add(cell + size < size * size, cell + size);
        add(cell % size > 0, cell - 1);
        add(cell % size + 1 < size, cell + 1);
        return found;
    }

    void Sow()
    {
        std::vector<int> free;
        for (int cell = 0; cell < size * size; ++cell)
            if (At(cell) == Nobody)
                free.push_back(cell);
        random.Shuffle(free);
        for (int region = 1; region < size; ++region) {
            // Taken in turn from the shuffled beds, so no two colours get the same seed.
            const int seed = free[static_cast<size_t>(region) - 1];
            At(seed) = region;
            shores.push_back({seed});
        }
    }

    // By one bed each, as far as there is room.
    bool GrowAll()
    {
        // The |= below does not stop at the first success, so each colour has its turn in every
        // round.
        bool hasGrown = false;
        for (std::vector<int>& shore : shores)
            hasGrown |= Grow(shore);
        return hasGrown;
    }

    bool Grow(std::vector<int>& shore)
    {
        random.Shuffle(shore);
        for (const int cell : shore)
            if (const std::vector<int> room = Beside(cell, Nobody); !room.empty()) {
                // The loop has to end after the push below, which may move the list it walks over.
                const int next = random.Choose(room);
                At(next) = At(cell);
                shore.push_back(next);
                return true;
            }
        // A bed once taken is not freed again, so a colour without room now will have none later,
        // and its shore need not be searched any more.
        shore.clear();
        return false;
    }

    // Beds that the first colour cuts off from all others.
    void FillGaps()
    {
        for (int cell = 0; cell < size * size; ++cell)
            if (At(cell) == Nobody) {
                // From 1 up, so that neither the first colour nor another gap is copied.
                const std::vector<int> beside = Beside(cell, 1);
                At(cell) = beside.empty() ? 1 : At(beside.front());
            }
    }

    int size;
    Random& random;
    std::vector<int> regions;
    std::vector<std::vector<int>> shores; // the beds from which each colour but the first may still grow
};

} // namespace

std::vector<int> FarmSudokuRegionGenerator::Generate(int size, int relativeLevel, Random& random)
{
    constexpr int LastWithSingleBed = 2;
    if (size < 1)
        return {};
    // Up to relative level 2 the first colour has one bed; from 3 on, about every second board
    // asks for a pair.
    return Division(size, random).Run(relativeLevel > LastWithSingleBed && random.Chance(0.5f));
}
