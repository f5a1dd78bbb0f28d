#pragma once

#include "game/level/screen/PlinketPanel.h"

// When a tap has brought the rack close to its end, shows the way out that begins with taking that tile back: the
// booster shakes, and so do the tiles to tap after it.
class UndoHints : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnTap(TileItem& tile) override;
    void OnBooster() override { ClearUndoHintIfActive(); }
    void OnLanded(TileItem& tile) override;
    void OnCleared(const Clearing& clearing) override { ClearUndoHintIfActive(); }

    void ClearUndoHintIfActive();

private:
    void TryShowUndoHintAfterTileToBar();
    void ApplyUndoHint(TileList tiles);

    const TileItem* waitsFor = nullptr; // the last tap's tile, on its way to the rack
    TileList undoHintTileItems;
    Random random = Random::FromEntropy();
};
