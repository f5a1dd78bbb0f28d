/*
 * Keeps a match's points as a list of changes in order of time, so that a moment or a score is
 * found by binary search.
 */
#include "game/events/competitions/cup/WorldCupTimeline.h"

#include <algorithm>
#include <limits>

// The device's clock may be set back; a match only goes on.
void WorldCupTimeline::Append(float elapsedSec, int totalScore, bool isLocked)
{
    // On an empty timeline this is the zero event, so a first report of 0 unlocked points adds
    // nothing.
    const WorldCupScoreEvent last = Last();
    if (last.TotalScore != totalScore || last.IsLocked != isLocked)
        Events.push_back({std::max(last.ElapsedSec, elapsedSec), totalScore, isLocked});
}

WorldCupScoreEvent WorldCupTimeline::At(float elapsedSec) const
{
    // An event at exactly this second counts already; of several at one second the last holds.
    const auto next = std::ranges::upper_bound(Events, elapsedSec, {}, &WorldCupScoreEvent::ElapsedSec);
    return next == Events.begin() ? WorldCupScoreEvent() : *std::prev(next);
}

float WorldCupTimeline::GetFirstReachTime(int score) const
{
    // This search needs totals that never fall.
    const auto reached = std::ranges::lower_bound(Events, score, {}, &WorldCupScoreEvent::TotalScore);
    return score <= 0 ? 0 : reached == Events.end() ? std::numeric_limits<float>::max() : reached->ElapsedSec;
}
