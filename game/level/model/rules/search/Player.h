#pragma once

#include "game/level/model/rules/search/Habits.h"
#include "game/level/model/rules/search/Terrain.h"

// Somebody who plays a run: for tests, for judging levels, and to find out whether a deal can be won.
class Player {
public:
    Player(LevelRun& run, const Habits& habits, Random& random);

    TileItem* ChooseTap(); // none when no tile can be taken

private:
    static constexpr int Kinds = 64;

    // The tiles of one kind that were noticed, the easiest first.
    struct Wishes {
        struct Wish {
            uint8_t spot = 0;
            uint8_t depth = 0; // how many tiles lie in the way
        };
        std::array<Wish, 8> list;
        int count = 0;

        void Add(Wish wish);
    };

    // How many tiles of each kind are in the rack. Threes leave it at once.
    struct Rack {
        std::array<uint8_t, Kinds> counts{};
        int total = 0;

        void Add(int kind);
    };

    void Look();
    bool Notices(int spot) const;
    bool CanTake(int spot) const { return free.Has(spot); }
    int KindAt(int spot) const { return kinds[static_cast<size_t>(spot)]; }
    int InRack(int kind) const { return rack.counts[static_cast<size_t>(kind)]; }
    float ValueOfThree(int kind, CellSet& plan) const;
    int FirstOf(const CellSet& plan, int kind) const;
    int Uncovered(const CellSet& plan) const;
    int BestGuess() const;

    LevelRun& run;
    Habits habits;
    Random& random;
    Terrain terrain;

    // --- What they see now
    CellSet onBoard, hidden, free;
    std::array<uint8_t, CellSet::Capacity> kinds{};
    std::array<TileItem*, CellSet::Capacity> tiles{};
    Rack rack;
    std::array<Wishes, Kinds> wishes;
    std::vector<int> wanted; // kinds that have wishes
};
