#pragma once

#include "game/level/screen/PlinketPanel.h"

// Celebrates a rack that has become empty, and gives way when the next tiles need to be seen.
class ClearBurst : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnMoved(TotalItemData source) override;
    void OnLanded(TileItem& tile) override;
    void OnCleared(const Clearing& clearing) override;
    bool IsShown() const { return isComing || shown; }

private:
    void ShowIncentiveClearAllChooseTileEffect();
    void Play(SceneObject& burst, const std::string& slots);

    bool isNeedShowClearAllChooseTileEffect = false; // there was something to clear away
    bool isComing = false;
    int clearAllTime = 0; // how often in this level
    Ref<SceneObject> shown;
};
