#pragma once

#include "engine/core/Question.h"
#include "engine/core/Registry.h"
#include "game/framework/PerGame.h"

// After a level, rewards fly to their places on the map. When nothing else follows, a player who is in a hurry skips
// them: the first tap on a button of the map books and shows everything at once, and is answered as well.
class GameToMapRewardInterrupt {
public:
    static inline PerGame<bool> AllowInterrupt;
    static inline PerGame<bool> IsInGameToMapPhase;

    static void Reset();
    static void EvaluateAfterRegister();                   // the rewards begin
    static bool HoldsOffTaps() { return !AllowInterrupt; } // while something flies
    static bool ShouldBlockGlobalMaskShow() { return IsInGameToMapPhase && AllowInterrupt; }
    static bool TryAllowMapClick(); // false: the tap is not answered
    static void Flush();

    // What shows something that moves: brings it to its end at once. Kept as long as what this returns.
    static Registration RegisterSnap(const std::string& name, std::function<void()> snap);

    static inline Question<bool()> SkipRewards{[] { return false; }}; // whether there were any to skip
    static inline Question<void()> ApplyEntranceFlyData{[] {}};

private:
    static void SyncGlobalMask();
    static void SnapRegisteredEntrances();
    static void ForceHideGlobalMask();
    static void ClosePhase();
};
