#pragma once

#include "game/level/model/rules/board/TileItem.h"

#include <array>
#include <vector>

// What a command did, in the order in which a player should see it.
ENUM(LevelEventType,
     Taken,            // left the board for the rack
     Returned,         // went back to its place on the board
     Swept,            // left the game from wherever it was, without the rack
     Triple,           // three of a kind leave the rack and the game
     Refused,          // tapped in vain: iced, or glued to the second tile, which is covered
     Uncovered,        // nothing lies on it any more
     Covered,          // something lies on it again
     Thawed,           // its ice broke
     Unglued,          // from the second tile, if it had one; tapped, the left one comes first
     GoldCracked,      // AttachState says how far
     GoldCollected,    // it counts as found
     OilDrumCollected, // the same
     MysteryRevealed,  // its kind may be seen. After Taken: when it has reached the rack
     Moved,            // it lies somewhere else now, as its data says
     Rekinded,         // it is of another kind now
     Eased,            // the difficulty tried to help with a tile that came into view
     Hardened,         // or to hinder
     SlotAdded,        // the rack has one more
     Lost,             // the rack is full
     Won)

struct LevelEvent {
    LevelEventType Type;
    std::array<TileItem*, 3> Tiles{}; // one of them, two that are glued, or three of a kind

    TileItem& Tile() const { return *Tiles[0]; }
};

using LevelEvents = std::vector<LevelEvent>;
