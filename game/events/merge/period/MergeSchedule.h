#pragma once

#include "engine/core/DateTime.h"
#include "game/events/merge/data/MergeRows.h"

#include <optional>
#include <vector>

// Which merge event comes when. Themed ones have their weeks; in between, small ones of three days stand in, and never
// the same twice in a row while there are others to be had.
struct MergeSchedule {
    static constexpr int SubstitutePeriodBase = 10000; // their numbers are higher
    static constexpr int SubstituteDurationHours = 72;
    static const std::vector<MergeTheme>& SubstituteThemes();
    static bool IsSubstitute(int period) { return period > SubstitutePeriodBase; }
    static int UnlockLevel(); // of the player

    static std::optional<DRMergeSchedule> Find(int period);                   // a themed one, or the last that stood in
    static std::optional<DRMergeSchedule> Startable(DateTime now, int level); // none while nothing can begin
    static int LastBegun(DateTime now);                                       // the highest themed one
    static std::optional<DRMergeSchedule> Coming(DateTime now);               // the themed one that runs or comes next
    static bool IsObsolete(MergeTheme theme);                                 // the game does not have it, or no longer
    static bool IsOutsideSettlementProtectWindow(DateTime end, DateTime now); // too long ago to wait for its pictures
    static std::optional<MergeTheme> NeededTheme(DateTime now, int level);    // whose pictures should be fetched by now

private:
    static std::optional<DRMergeSchedule> Formal(DateTime now);
    static std::optional<DRMergeSchedule> Substitute(DateTime now);
};
