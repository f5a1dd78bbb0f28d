/*
 * Holds back the objective progress of used boosters until input is free and the rack has rested
 * for 0.6 seconds, or until 8 seconds have passed since the batch began. Winning or releasing the
 * level flushes at once.
 */
#include "game/level/boosters/BoosterObjectives.h"

#include "game/framework/GameManager.h"
#include "game/level/screen/RackMotion.h"
#include "game/progression/ObjectiveComponent.h"

LEVEL_PART(48, BoosterObjectives)

void BoosterObjectives::QueueSkillObjectiveProgress(ObjectiveType type)
{
    if (_pendingSkillObjectives.empty())
        waited = 0;
    _pendingSkillObjectives.push_back(type);
    calm = 0;
}

void BoosterObjectives::OnUpdate(float seconds)
{
    constexpr float SkillObjectiveMaxWait = 8, ObjectivePopupSettleTime = 0.6f;
    if (_pendingSkillObjectives.empty())
        return;
    waited += seconds;
    // One busy frame sets calm back to zero, so 0.5 quiet seconds before it count for nothing,
    // while waited runs on.
    calm = panel.IsInputLocked() || Get<RackMotion>().IsMoving() ? 0 : calm + seconds;
    if (calm >= ObjectivePopupSettleTime || waited >= SkillObjectiveMaxWait)
        FlushSkillObjectiveProgress(false);
}

void BoosterObjectives::FlushSkillObjectiveProgress(bool suppressFinishPopup)
{
    // Emptied before reporting, so that a type queued meanwhile starts a new batch.
    const std::vector<ObjectiveType> used = std::exchange(_pendingSkillObjectives, {});
    if (used.empty())
        return;
    ObjectiveComponent& objectives = GameManager::Objective();
    const bool wasSuppressed = objectives.SuppressAllTimeFinishPopup;
    // A suppression that was set before stays set, and is put back afterwards.
    objectives.SuppressAllTimeFinishPopup |= suppressFinishPopup;
    for (ObjectiveType type : used)
        Guarded("FlushSkillObjectiveProgress failed", [&] { objectives.ChangeObjectiveProgress(type, 1); });
    objectives.SuppressAllTimeFinishPopup = wasSuppressed;
}
