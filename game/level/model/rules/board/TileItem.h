#pragma once

#include "game/level/model/rules/level/TileInfo.h"

#include <compare>
#include <vector>

class TileItemView;

struct TilePlace {
    int Layer = 0;
    int MapID = 0; // the cell

    auto operator<=>(const TilePlace&) const = default;
};

// What is known of a tile that lies on the board. In the rack only its kind is left.
struct TileItemData {
    int Layer = 0;
    int MapID = 0;
    int TileID = 0; // its kind
    int AttachID = Attach::None;
    std::vector<TilePlace> CoverIndexs;   // the tiles below that it covers
    std::vector<TilePlace> BeCoverIndexs; // the tiles above that cover it
    bool IsDdaRoadblockTile = false;

    TilePlace Place() const { return {Layer, MapID}; }
};

ENUM(TileItemState, None, DisableClick)

// A tile of a running level, on the board or in the rack. The run owns and changes it; screens, hints and boosters read
// it. What the player sees of it is its view, and without one all rules work just the same.
struct TileItem {
    TileItemData Data;
    int Number = 0;           // in its level, from 0 on
    int AttachState = 1;      // how far gold has cracked, see Attach::WorthlessGold
    bool IsDestroyed = false; // it has left the game
    int ChooseIndex = -1;     // the slot of the rack in which it is shown. The rules do without
    TileItemView* View = nullptr;

    bool IsBeCover() const { return !Data.BeCoverIndexs.empty(); }
    bool IsMysteryTile() const { return Data.AttachID == Attach::Mystery; }
    TileItemState State() const // taps do not simply take it
    {
        return Data.AttachID == Attach::Ice || Data.AttachID == Attach::Glue ? TileItemState::DisableClick
                                                                             : TileItemState::None;
    }
};

using TileList = std::vector<TileItem*>;
