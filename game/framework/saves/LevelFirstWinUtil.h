#pragma once

#include "engine/core/Question.h"

#include <string>

// Counts how often each level was lost, so that a win at the first try is known as one.
class LevelFirstWinUtil {
public:
    static std::string Key(int level) { return "PlayerData.LevelFailTime" + std::to_string(level); }
    static int GetFailTime(int level);
    static bool IsFirstWin(int level) { return GetFailTime(level) == 0; }
    static void RecordFail(int level); // below 1: the player's current level

    static inline Question<bool()> IsCalendarPlaying{[] { return false; }}; // a level of the calendar challenge
    static inline Question<void()> ResetContinuousWinObjective{[] {}};
};
