#pragma once

#include "game/level/model/rules/board/ChooseBar.h"
#include "game/level/model/rules/board/TileMap.h"
#include "game/level/model/rules/difficulty/DDATileAssigner.h"
#include "game/level/model/rules/run/LevelEvent.h"

// The difficulty while a level is played. It acts when a tile that was wholly hidden comes into view: that tile changes
// places with one that is still hidden, and helps more, or less. Kinds stay in threes.
class DdaInPlay {
public:
    std::optional<DdaProfile> Profile;
    std::vector<int> TileItemArray; // the kinds of the level
    int TotalCount = 0;             // its tiles
    DDATileAssigner Assigner;

    void ExecuteDda(TileItem& tile, TileMap& board, const ChooseBar& rack, Random& random, LevelEvents& events);

private:
    struct Sight;
    void Harden(TileItem& tile, TileMap& board, const Sight& sight, LevelEvents& events);
    void Ease(TileItem& tile, TileMap& board, const Sight& sight, Random& random, LevelEvents& events);
    void DdaSwapTiles(TileItem& a, TileItem& b, TileMap& board, LevelEvents& events);
};
