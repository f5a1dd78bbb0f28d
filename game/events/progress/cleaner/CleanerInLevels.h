#pragma once

#include "game/events/progress/cleaner/GameVacuumCleaner.h"
#include "game/level/screen/PlinketPanel.h"

// While the robot is awake it charges with each clear, and sweeps up to two threes away when it is tapped.
class CleanerInLevels : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnStart() override;
    void OnCleared(const Clearing& clearing) override;

private:
    void Work();
    void Sweep(const TileList& three);

    Ref<GameVacuumCleaner> view; // none: it sleeps
    int charge = 0;
};
