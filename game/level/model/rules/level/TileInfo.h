#pragma once

#include "engine/core/Enums.h"

#include <string>
#include <string_view>

// Which way the tiles of a pile are fanned out, so that all of them can be seen.
ENUM(TileMoveDirectionType, Up = -3, Down, Left, Right, None)

// What may be attached to a tile, by its number in level files.
struct Attach {
    static constexpr int None = 0, Ice = 1, Glue = 2, Gold = 3, OilDrum = 4, Mystery = 5;
    static constexpr int WorthlessGold = 5; // the state of gold that has cracked too often; whole it is 1
};

// A tile as a level file keeps it: its kind, and what is attached to it, such as ice or glue. A level holds them by
// layer and by cell: {"0": {"17": "3", "18": "5_2"}}.
struct TileInfo {
    int TileID = 0; // below 2 the deal chooses a kind, and the number is a TileMoveDirectionType
    int AttachID = Attach::None;
    bool IsDdaRoadblockTile = false;
    TileMoveDirectionType MoveIndex = TileMoveDirectionType::None; // kept by the deal; not in the file

    std::string ToText() const;
    bool SetText(std::string_view text);
};
