#pragma once

// Reports milestones of a player's first days, each once.
struct AnalyticsMilestoneTracker {
    static void RecordInterstitialOpportunityShown();
    static void RecordRewardOpportunityShown();
    static void TryRecordMainLevelStart(int levelId);
    static void TryRecordDecorationChapterComplete(int chapterId);
};
