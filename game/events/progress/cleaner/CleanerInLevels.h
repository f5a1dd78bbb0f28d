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
    void OnEvent(const LevelEvent& event, TotalItemData source) override;

private:
    void Work();
    void Sweep(TileList three);
    void DrawIn(TileItemView& tile, float delay);

    Ref<GameVacuumCleaner> view; // none: it sleeps
    Ref<SceneObject> nozzle;     // of the robot at work
    int charge = 0;
    int drawn = 0; // tiles of the three that goes
};
