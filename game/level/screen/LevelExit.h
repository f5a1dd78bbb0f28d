#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Question.h"

// What comes between a level and the map.
struct LevelExit {
    static void GiveUpLevel();                // it takes no more taps, however long the next screen needs
    static void AfterAd(const Action& leave); // an advertisement, when one is due

    // A run of the Lava Dungeon has its own screen there. It answers whether it has something to tell.
    static inline Question<bool()> IsLavaDungeonOpen{[] { return false; }}; // the run goes on as long as levels are won
    static inline Question<bool()> IsLavaDungeonRewardDue{[] { return false; }};
    static void ThroughLavaDungeon(const Action& leave); // its screen, and then that

    static inline Question<void()> LavaDungeonFail{[] {}}; // the run is lost
    static void EndLavaDungeon();                          // the level was given up, and the run with it

    static inline Question<void()> CalendarChallengeFail{[] {}}; // the day's puzzle counts as played
    static void EndCalendarChallenge();
};
