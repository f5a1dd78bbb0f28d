#pragma once

#include "game/framework/RemoteConfig.h"

#include <algorithm>

// How quickly a streak of wins makes levels harder, and how far. The makers can change it from afar.
struct DdaStreakConstants {
    static constexpr int DefaultTierStep = 3, DefaultMaxExtraTier = 3, DefaultMaxTotalTypes = 15;

    // Wins for one kind more.
    static int TierStep() { return std::max(Read("Dda_Streak_TierStep", DefaultTierStep), 1); }
    static int MaxExtraTier() { return std::clamp(Read("Dda_Streak_MaxExtraTier", DefaultMaxExtraTier), 0, 3); }
    static int MaxTotalTypes() { return std::clamp(Read("Dda_Streak_MaxTotalTypes", DefaultMaxTotalTypes), 1, 30); }

    // The kinds of a level with so many added.
    static int ComputeFinalTypeCount(int originalTypeCount, int tier, int maxTotalTypes = MaxTotalTypes())
    {
        return tier < 1 || originalTypeCount < 1 ? originalTypeCount
                                                 : std::min(originalTypeCount + tier, maxTotalTypes);
    }

private:
    static int Read(const char* key, int usual) { return static_cast<int>(RemoteConfig::Long(key, usual)); }
};
