#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Registry.h"
#include "game/flow/ProcessRegistrationContext.h"
#include "game/framework/PerGame.h"

// The arrival: what happens when the player comes to the map, after the start and after each level, and in which order.
// Each step lies with its feature and says its own place (see ArrivalStep).
class LegacyRegistrar {
public:
    static void Register(ProcessRegistrationContext& context);
    static bool
    IsLockProcess(const std::string& process); // whether taps are held off while it plays, as things stand now
    static void ShowDaliyGift();               // offered elsewhere by now

    // Something follows the rewards that the player must not skip.
    static inline PerGame<bool> GameToMapHasFollowUpUi;
    static void ResetGameToMapFollowUpUi() { GameToMapHasFollowUpUi = false; }

    // No event and no offer speaks up by itself: for tests and pictures of something else.
    static inline PerGame<bool> SparesPopups;

    // Events that ended while the player was away for days are settled without a word.
    static bool IsLongAbsent(DateTime lastTime);
    static inline Registry<Action> LongAbsence;

private:
    static void RegisterMenuToMapProcesses(ProcessRegistrationContext& context);
    static void RegisterGameToMapProcesses(ProcessRegistrationContext& context);
    static bool RegisterFollowers(ProcessRegistrationContext& context); // true: one of them is owed
    static int GetLevelBtnUpdateAnimPriority();
};
