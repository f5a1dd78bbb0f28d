#pragma once

#include "engine/core/Delegate.h"
#include "game/framework/events/CommonEventArgs.h"

// A player who comes back after some days is greeted: with a gift when there is little left, else by whoever lives in
// the place that is being restored. The days count from the last arrival on the map, so that each absence gives one at
// most.
class WelcomeBackTaskManager {
public:
    static bool IsWelcomeBack(int& days);
    static void GetWelcomeBackReward(int days, const Action& callback); // which is called once, with or without a gift
    static CommonEventType GetGiftType(int days);                       // None: too few

private:
    static void RecordMessageByEvent(int days);
    static void Report(CommonEventType type);
    static bool IsInNeed();
    static int GetFiveItemTotalNum();
};
