// What levels ask the calendar while one of its puzzles is played, and what they tell it.

#include "game/events/seasonal/calendar/CalendarChallengeModel.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/language/DateInWords.h"
#include "game/framework/saves/LevelFirstWinUtil.h"
#include "game/level/boosters/BoosterAds.h"
#include "game/level/model/PlinketPanelData.h"
#include "game/level/screen/LevelBars.h"
#include "game/level/screen/LevelExit.h"
#include "game/level/screen/PlinketPanel.h"

namespace {

CalendarChallengeModel& Calendar()
{
    return CalendarChallengeModel::Instance();
}

ANSWER(ProcedureUtil::IsPlayingCalendarChallenge, [] { return Calendar().IsPlayingCalendarChallenge(); })
ANSWER(LevelFirstWinUtil::IsCalendarPlaying, [] { return Calendar().IsPlayingCalendarChallenge(); })
ANSWER(PlinketPanelData::CalendarChallengeLevel, [] { return Calendar().GetRandomLevel(); })
ANSWER(PlinketPanelData::CalendarChallengeStartType, [] { return static_cast<int>(Calendar().ChallengeStartType()); })
ANSWER(LevelExit::CalendarChallengeFail, [] { Calendar().CalendarChallengeFail(); })
ANSWER(BoosterAds::IsLostChallenge, [] { return Calendar().WasLostBefore(); })
ANSWER(LevelBars::ChallengeDate, [] {
    const std::optional<DateTime> day = Calendar().Playing();
    return day ? MonthAndDay(*day) : "";
})

// The last to hear of a win, since others still ask whether a puzzle is played.
class CalendarDayWon : public LevelPart {
public:
    using LevelPart::LevelPart;
    void OnWin() override
    {
        if (Data().IsCalendarChallenge)
            Calendar().CalendarChallengeWin();
    }
};
LEVEL_PART(1000, CalendarDayWon)

} // namespace
