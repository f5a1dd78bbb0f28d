/*
 * Connects game events to the milestone rules: it fetches the player's record and the current
 * time, lets the evaluator judge, saves the record and sends the event if there is one.
 */
#include "game/ads/value/AnalyticsMilestoneTracker.h"

#include "game/ads/value/AnalyticsMilestoneEvaluator.h"
#include "game/data/models/DateModel.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/framework/Analytics.h"

namespace {

using Evaluator = AnalyticsMilestoneEvaluator;

// Arguments is deduced both from the function pointer and from the values passed, and the two must
// agree exactly. An argument of a merely convertible type would not compile.
template <class... Arguments>
void Evaluate(std::string (*evaluate)(AnalyticsMilestoneData&, Arguments...), Arguments... arguments)
{
    PlayerBehaviorModel& model = PlayerBehaviorModel::Instance();
    const std::string event = evaluate(model.GetAnalyticsMilestoneData(), arguments...);
    // Saves even when no event came back, because the daily counters may have changed.
    model.SaveAnalyticsMilestoneData();
    if (!event.empty())
        Analytics::Record(event);
}

DateTime FirstLogin()
{
    return DateModel::Instance().Data.FirstLoginDate;
}

} // namespace

void AnalyticsMilestoneTracker::RecordInterstitialOpportunityShown()
{
    Evaluate(Evaluator::RecordInterstitialOpportunityShown, DateTime::Now());
}

void AnalyticsMilestoneTracker::RecordRewardOpportunityShown()
{
    Evaluate(Evaluator::RecordRewardOpportunityShown, DateTime::Now());
}

void AnalyticsMilestoneTracker::TryRecordMainLevelStart(int levelId)
{
    Evaluate(Evaluator::TryRecordMainLevelStart, levelId, FirstLogin(), DateTime::Now());
}

void AnalyticsMilestoneTracker::TryRecordDecorationChapterComplete(int chapterId)
{
    Evaluate(Evaluator::TryRecordDecorationChapterComplete, chapterId, FirstLogin(), DateTime::Now());
}
