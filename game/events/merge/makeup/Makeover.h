#pragma once

#include "game/events/merge/data/MergeTables.h"

// How far Posy is with getting ready for the ball. Each thing of the main line that has been made is one step, and some
// steps bring a chest. All of it is saved before anything is seen.
struct Makeover {
    static constexpr int Steps = 16;

    static int Stage();     // the last step that she has taken, from 0; -1: none
    static bool HasNext();  // the thing for the next one is there
    static int TakeStep();  // the new stage
    static int LastChest(); // that she has opened; 0: none
    static const DRMergeStageReward* TakeChest(const MergeTables& tables); // the next one is due; null: it is not

    static std::vector<ItemData> ChestsLeft(const MergeTables& tables); // made enough for, and never opened

    static const TabTable<DRMergeStageReward>& Chests(const MergeTables& tables);
};
