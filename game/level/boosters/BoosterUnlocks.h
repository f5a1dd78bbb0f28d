#pragma once

#include "game/level/boosters/Booster.h"
#include "game/level/screen/PlinketPanel.h"

// The level in which a booster opens: the player gets three of it, the lock springs, there is something on the board
// for it to do, and a finger points at it. The first press is free. Who plays the level again gets all but the present.
class BoosterUnlocks : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnStart() override;
    void OnTap(TileItem& tile) override;
    void OnWin() override { End(); }

private:
    void ShowUnlockPanel(const Booster& booster);
    void SetUpTrial(const Booster& booster);
    void PutForTakeBack();
    void PutForGrapple();
    void SkillUnlockAnim(const Booster& booster);
    void ShowSkillGuide(const Booster& booster);
    void End();

    bool isPointing = false;
};
