#pragma once

#include "game/level/screen/PlinketPanel.h"

// Tells before the first tap how others fare in this level.
class EnterGameBanner : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnStart() override;
    void OnTap(TileItem& tile) override;

private:
    void ShowIncentiveEnterGame(int hardType, const Action& finishAction);

    Tween motion;
};
