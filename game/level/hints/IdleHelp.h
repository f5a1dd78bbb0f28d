#pragma once

#include "game/level/screen/PlinketPanel.h"

// Helps who has not touched the screen for ten seconds: tiles that make a three wobble, and where there are none, a
// booster that could help. The next touch ends it.
class IdleHelp : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnUpdate(float seconds) override;
    void OnTap(TileItem& tile) override;

    void BeginAnew(); // nothing is hinted, and the ten seconds begin again

private:
    static constexpr double IdleTime = 10;

    void RecordLastTouchTime();
    void CkeckActiveTile();
    void HintBooster();
    bool IsCanShowSkillHint(const TotalItemData& booster) const;

    TileList needAnimTileItems; // wobble now
    int chooseTileItemTime = 0; // taps in this level
    int recordSkillAnimIndex = 0;
};
