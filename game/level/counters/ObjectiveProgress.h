#pragma once

#include "game/level/screen/PlinketPanel.h"

// Counts cleared tiles for the player's objectives, and keeps the news of a finished one away while the board moves.
class ObjectiveProgress : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnCleared(const Clearing& clearing) override;

    void AddClearTilesObjectiveProgress(int count, bool suppressFinishPopup);
    bool IsBoardBusyForObjectivePopup();

private:
    double _boardBusyLastTime = -100;
};
