#pragma once

#include "game/level/model/rules/level/Plinket_LevelData.h"
#include "game/level/model/rules/search/Terrain.h"

#include <map>

constexpr int Columns = 16;
constexpr int LastCell = 14; // the last column and row where a tile may begin

struct Place {
    int row = 0;
    int column = 0;

    int Cell() const { return row * Columns + column; }
    Place Mirrored() const { return {row, LastCell - column}; }
    auto operator<=>(const Place&) const = default;
};

struct Tile {
    int kind = Dealt; // or a direction in which its pile is fanned out
    int attachment = Attach::None;

    static constexpr int Dealt = int(TileMoveDirectionType::None);
};

using Layer = std::map<Place, Tile>;

// A level while it is drawn. The highest layer lies on top.
struct Sketch {
    std::map<int, Layer> layers;
    std::vector<int> kinds; // that it may use
    int kindCount = 0;      // how many of them it does use
    std::vector<TileLevelRandomLayerData> bands;
    TileLevelHardType hardness = TileLevelHardType::Normal;

    int TileCount() const;
    Plinket_LevelData ToLevel() const;
};

// The tiles of a level by numbers, from the lowest layer up, and what they touch.
struct Board {
    struct Spot : Terrain::Spot {
        Place place;
        Tile tile;
    };
    std::vector<Spot> spots;

    explicit Board(const Plinket_LevelData& level);
    explicit Board(const Sketch& sketch) : Board(sketch.ToLevel()) {}
    int Find(int layer, Place place) const; // -1: no tile
};
