#pragma once

#include "game/level/screen/PlinketPanel.h"

#include <vector>

// A thumb goes up where a tap has opened the way to a new three: the player looked below the tiles. Threes that were
// there to be taken anyway are no reason for it.
class ThumbsUp : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnTap(TileItem& tile) override;
    void OnMoved(TotalItemData source) override;

private:
    struct Look {
        TileList open;                 // tiles on the board that can be taken
        std::vector<int> eliminatable; // kinds of which a three can be completed
    };
    Look LookAround(const TileItem* without) const;
    bool HasOpenedThree(const Look& now) const;
    void ShowThumbEffect(Vec3 pos);

    Look before;
    const TileItem* tapped = nullptr;
    Vec3 place;
    bool wasMystery = false;
    bool completesThree = false;
};
