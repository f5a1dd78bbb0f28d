#pragma once

#include "game/level/screen/PlinketPanel.h"
#include "game/progression/ObjectiveTables.h"

#include <vector>

// Boosters that were used count for the player's objectives once the board has come to rest: what an objective shows
// when it is reached must not cover their work.
class BoosterObjectives : public LevelPart {
public:
    using LevelPart::LevelPart;

    void QueueSkillObjectiveProgress(ObjectiveType type);
    void OnUpdate(float seconds) override;
    void OnWin() override { FlushSkillObjectiveProgress(!Data().IsCalendarChallenge); }
    void OnRelease() override { FlushSkillObjectiveProgress(false); }

private:
    void FlushSkillObjectiveProgress(bool suppressFinishPopup);

    std::vector<ObjectiveType> _pendingSkillObjectives;
    float waited = 0;
    float calm = 0;
};
