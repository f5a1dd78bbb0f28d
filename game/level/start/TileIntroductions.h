#pragma once

#include "game/level/screen/PlinketPanel.h"

// Special tiles are introduced to each player once, before the first level that has them.
class TileIntroductions : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnStart() override;

private:
    int ShowElementUnlockPanel(); // what lies on the tile to introduce, 0 for none
    bool HasMysteryTileInCurrentLevel();
};
