/*
 * Cheats that set goals to their targets through ObjectiveComponent, for today's or the big ones,
 * and one that claims today's as well.
 */
#include "game/framework/Cheats.h"
#include "game/framework/GameManager.h"
#include "game/progression/ObjectiveComponent.h"

namespace {

void ReachAll(bool isAllTime)
{
    ObjectiveComponent& objectives = GameManager::Objective();
    // A copy of the ids, so the loop does not walk the component's own list while it changes
    // progress.
    const ObjectiveComponent::Ids ids =
        isAllTime ? objectives.CurAllTimeObjectiveIds() : objectives.CurDailyObjectiveIds();
    for (int id : ids) {
        const ObjectiveData& objective = *objectives.GetObjectiveData(id, isAllTime);
        if (isAllTime)
            objectives.SetObjectiveProgress(objective.Type, objective.TargetNum);
        else
            objectives.SetDailyObjectiveProgress(objective.Type, objective.TargetNum);
    }
}

// No win is interrupted by them any more.
void TakeGoalsOfToday()
{
    // The goals are brought to their targets before they are claimed, and the ids are read again
    // after that.
    ReachAll(false);
    ObjectiveComponent& objectives = GameManager::Objective();
    const ObjectiveComponent::Ids ids = objectives.CurDailyObjectiveIds();
    for (int id : ids)
        objectives.OnObjectiveClaim(id, objectives.GetObjectiveData(id, false)->Type, false);
}

} // namespace

CHEATS(Activity, {{310, "GoalsOfToday", "Reach today's goals", [] { ReachAll(false); }},
                  {311, "BigGoals", "Reach the big goals", [] { ReachAll(true); }},
                  {312, "GoalsTaken", "Take today's goals", TakeGoalsOfToday}})
