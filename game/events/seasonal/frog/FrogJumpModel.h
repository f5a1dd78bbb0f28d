#pragma once

#include "engine/core/DateTime.h"
#include "game/data/items/ItemData.h"
#include "game/data/models/BaseModel.h"

struct FrogJumpActivityData {
    int CurFrogJumpActivityLevel = 0; // the leaf reached today
    bool IsFirstStartFrogJumpActivity = true;
    DateTime NextAdReadyTime;

    FIELDS(FrogJumpActivityData, void, CurFrogJumpActivityLevel, IsFirstStartFrogJumpActivity, NextAdReadyTime)
};

// How far the frog has come over the pond today, and what its leaps bring. Each new day it sits on the near bank again.
class FrogJumpModel : public BaseModel<FrogJumpModel, FrogJumpActivityData> {
public:
    int CurFrogJumpLevel() const { return Data.CurFrogJumpActivityLevel; }
    static int MaxFrogJumpLevel();
    bool HasLeavesLeft() const { return CurFrogJumpLevel() < MaxFrogJumpLevel(); }
    bool IsRested(); // after its last leap

    void BeginDay();                   // on the near bank, and rested
    ItemData Leap(bool isSeen = true); // for an ad: one leaf on, and what lies there is the player's
    void LeapToTheEnd(int ordered);    // for money, from the leaf on which that was ordered

private:
    FIELDS(FrogJumpModel, void)
};
