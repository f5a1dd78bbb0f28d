#pragma once

#include "engine/core/Question.h"
#include "game/framework/RemoteConfig.h"

// New players live through a first evening that takes the place of the first levels and ends on the map. It can be
// switched off from afar, and tests and scripts of something else begin without it.
struct OpeningStory {
    static constexpr int Levels = 3;

    // Asked before a slow line has answered, too: what is known by then decides.
    static inline Question<bool()> IsOn{[] { return RemoteConfig::PersistedBool("Help_Opening_Story", false); }};
    static bool IsToldAt(int level) { return level <= Levels && IsOn(); } // in place of the map and the usual levels
    static int FirstLevelOnMap() { return IsOn() ? Levels + 1 : 1; }
};
