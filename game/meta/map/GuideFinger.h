#pragma once

#include "game/ui/Borrower.h"

// A finger that taps what comes next when a new player does nothing for a while: the level button that it stands on, or
// the next story.
class GuideFinger : public Borrower {
protected:
    void EachFrame() override;
    void WhenDisabled() override;

private:
    static bool HasToWait();
    void ShowFinger();

    Ref<SceneObject> guideFingerObject;
    double lastInputTime = 0; // 0: it has not begun to wait

    FIELDS(GuideFinger, Borrower)
};
