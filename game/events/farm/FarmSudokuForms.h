#pragma once

#include "game/ui/UIForm.h"

// How the screens of the farm lead into each other.
struct FarmSudokuForms {
    static void Enter(); // from the map: whatever is to be seen now
    // What ends the weekend for the player: first the farm itself, if prizes still wait there.
    static std::string LastWord();

    // A screen that stays open over midnight asks each frame. True: another weekend has begun, and all of them close.
    static bool CloseStaleFarmUiAfterCycleSettle();
};
