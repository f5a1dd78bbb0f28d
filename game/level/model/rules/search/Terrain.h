#pragma once

#include "game/level/model/rules/run/LevelRun.h"

// The places of a board and what they touch, by numbers, so that a player who thinks ahead need not look it up again.
class Terrain {
public:
    struct Spot {
        int layer = 0;
        int cell = 0;
        CellSet above;                  // all that cover it
        std::array<CellSet, 4> corners; // those that cover each quarter of it
        CellSet below;
        CellSet dig; // all that must go before it, or with it
    };

    explicit Terrain(const LevelRun& run); // as its board is now

    const Spot& At(int spot) const { return spots[static_cast<size_t>(spot)]; }
    // By the place of the layer among the board's.
    int NumberOf(size_t layer, int cell) const { return numbers[layer][static_cast<size_t>(cell)]; }

private:
    void NumberSpots(const std::vector<TileMap::Layer>& layers);
    void LinkSpots();
    void Dig(const std::vector<int>& partners); // by spot: the one it is glued to, or -1

    std::vector<Spot> spots; // layer by layer, the lowest first
    std::vector<std::array<uint8_t, CellSet::Capacity>> numbers;
};
