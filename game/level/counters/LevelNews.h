#pragma once

#include "game/level/screen/PlinketPanel.h"

// Tells those who know nothing of this screen, such as events that count in levels, that one has begun, of each three,
// and of how full the rack is.
class LevelNews : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnMoved(TotalItemData source) override;
    void OnCleared(const Clearing& clearing) override;
};
