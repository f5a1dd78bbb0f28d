#pragma once

#include "game/framework/PerGame.h"
#include "game/level/screen/PlinketPanel.h"

// Lets those who develop the game go on to the next level, or back to the one before, without playing. It counts
// neither as won nor as given up.
class CheatLevelShift : public LevelPart {
public:
    using LevelPart::LevelPart;

    static void TryCheatSkipToNextLevel() { TryCheatShiftLevel(1); }
    static void TryCheatSkipToPreviousLevel() { TryCheatShiftLevel(-1); }
    static void TryCheatShiftLevel(int delta);

    void OnInit() override { cheatLevelShiftPending = false; }
    void OnRelease() override { cheatLevelShiftPending = false; }

private:
    static inline PerGame<bool> cheatLevelShiftPending;
};
