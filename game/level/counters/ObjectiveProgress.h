#pragma once

#include "game/level/screen/PlinketPanel.h"

#include <vector>

enum class ObjectiveType;

// Counts cleared tiles and used boosters for the player's objectives. The news of a finished one waits until the board
// has come to rest: it must not cover what happens there.
class ObjectiveProgress : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnCleared(const Clearing& clearing) override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override;
    void OnUpdate(float seconds) override;
    void OnWin() override { FlushSkillObjectiveProgress(!Data().IsCalendarChallenge); }
    void OnRelease() override { FlushSkillObjectiveProgress(false); }

    void QueueSkillObjectiveProgress(ObjectiveType type); // a booster is at work
    void AddClearTilesObjectiveProgress(int count, bool suppressFinishPopup);
    bool IsBoardBusyForObjectivePopup();

private:
    static void Count(ObjectiveType type, int number, bool suppressFinishPopup);
    void FlushSkillObjectiveProgress(bool suppressFinishPopup);

    int swept = 0; // by the cleaner bot, and not counted yet
    std::vector<ObjectiveType> pendingSkillObjectives;
    double pendingSince = 0;
    double boardBusyLastTime = -100;
};
