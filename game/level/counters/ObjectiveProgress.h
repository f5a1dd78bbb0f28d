#pragma once

#include "game/level/screen/PlinketPanel.h"

// Counts cleared tiles for the player's objectives, and keeps the news of a finished one away while the board moves.
class ObjectiveProgress : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnCleared(const Clearing& clearing) override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override;

    void AddClearTilesObjectiveProgress(int count, bool suppressFinishPopup);
    bool IsBoardBusyForObjectivePopup();

private:
    int swept = 0; // by the cleaner bot, and not counted yet
    double _boardBusyLastTime = -100;
};
