/*
 * Decides from a player's saved record whether an ad count or a first-day goal has just been
 * reached, and returns the event name or an empty string. It changes the counters and flags of the
 * record it is given but neither saves nor sends anything, which is left to the caller. The daily
 * counters are renewed before each count.
 */
#include "game/ads/value/AnalyticsMilestoneEvaluator.h"

#include "game/framework/Constant.h"

namespace {

std::string Count(int& count, bool& isReported, const char* event)
{
    // The order of the tests matters: the flag is touched only when the count is exactly 10. The
    // tenth ad answers the event, and the eleventh and later ones answer nothing.
    if (++count != AnalyticsMilestoneEvaluator::DailyAdMilestone || std::exchange(isReported, true))
        return "";
    return event;
}

std::string Once(bool isReached, bool& isReported, const char* event)
{
    // The flag is set only if the goal is reached, so a failed try doesn't use up the one report.
    return isReached && !std::exchange(isReported, true) ? event : "";
}

} // namespace

void AnalyticsMilestoneEvaluator::RefreshDailyState(AnalyticsMilestoneData& record, DateTime now)
{
    const std::string today = now.Format("yyyy-MM-dd");
    // Any other date starts a new day, also an earlier one after the clock was set back. The
    // first-day flags are left alone, since they hold for good.
    if (record.DailyDate == today)
        return;
    record.DailyDate = today;
    record.DailyInterstitialShownCount = record.DailyRewardOpportunityShownCount = 0;
    record.DailyInterstitial10Reported = record.DailyRv10Reported = false;
}

std::string AnalyticsMilestoneEvaluator::RecordInterstitialOpportunityShown(AnalyticsMilestoneData& record,
                                                                            DateTime now)
{
    RefreshDailyState(record, now);
    return Count(record.DailyInterstitialShownCount, record.DailyInterstitial10Reported, "Daily_Interstitial_10");
}

std::string AnalyticsMilestoneEvaluator::RecordRewardOpportunityShown(AnalyticsMilestoneData& record, DateTime now)
{
    RefreshDailyState(record, now);
    return Count(record.DailyRewardOpportunityShownCount, record.DailyRv10Reported, "Daily_RV_10");
}

bool AnalyticsMilestoneEvaluator::IsFirstDay(DateTime firstLogin, DateTime now)
{
    // Compares calendar days, not 24 hours: after a first login at 23:50, the first day is over at
    // midnight. DateTimeMin never counts as a first login.
    return firstLogin != Constant::GameConfig::DateTimeMin && firstLogin.Date() == now.Date();
}

std::string AnalyticsMilestoneEvaluator::TryRecordMainLevelStart(AnalyticsMilestoneData& record, int levelId,
                                                                 DateTime firstLogin, DateTime now)
{
    constexpr int Level = 15;
    return Once(levelId == Level && IsFirstDay(firstLogin, now), record.FirstDayLevel15StartReported,
                "First_Day_Level_15_Start");
}

std::string AnalyticsMilestoneEvaluator::TryRecordDecorationChapterComplete(AnalyticsMilestoneData& record,
                                                                            int chapterId, DateTime firstLogin,
                                                                            DateTime now)
{
    return Once(chapterId == 1 && IsFirstDay(firstLogin, now), record.FirstDayDecorationChapter1CompleteReported,
                "First_Day_Decoration_Chapter_1_Complete");
}
