/*
 * Hooks into a level's start and win to feed the milestone and return-value trackers. Calendar
 * challenges are left out of both, so only other levels count towards these reports.
 */
#include "game/ads/value/AnalyticsMilestoneTracker.h"
#include "game/ads/value/Return168hWin3AdValueTracker.h"
#include "game/level/screen/PlinketPanel.h"

namespace {

// Levels, as the reports on new players count them.
class LevelMilestones : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override
    {
        if (!Data().IsCalendarChallenge)
            AnalyticsMilestoneTracker::TryRecordMainLevelStart(Data().LevelNum);
    }
    void OnWin() override
    {
        if (!Data().IsCalendarChallenge)
            Return168hWin3AdValueTracker::RecordLevelWin();
    }
};

LEVEL_PART(900, LevelMilestones)

} // namespace
