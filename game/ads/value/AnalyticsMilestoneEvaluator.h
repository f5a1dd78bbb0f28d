#pragma once

#include "game/data/models/PlayerBehaviorModelData.h"

#include <string>

// Finds out which milestones of a player's first days are reached. Each answers the event to report, or nothing.
struct AnalyticsMilestoneEvaluator {
    static constexpr int DailyAdMilestone = 10;

    static void RefreshDailyState(AnalyticsMilestoneData& record, DateTime now);
    static std::string RecordInterstitialOpportunityShown(AnalyticsMilestoneData& record, DateTime now);
    static std::string RecordRewardOpportunityShown(AnalyticsMilestoneData& record, DateTime now);
    static std::string TryRecordMainLevelStart(AnalyticsMilestoneData& record, int levelId, DateTime firstLogin,
                                               DateTime now);
    static std::string TryRecordDecorationChapterComplete(AnalyticsMilestoneData& record, int chapterId,
                                                          DateTime firstLogin, DateTime now);
    static bool IsFirstDay(DateTime firstLogin, DateTime now);
};
