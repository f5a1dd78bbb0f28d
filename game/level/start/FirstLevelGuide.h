#pragma once

#include "game/level/screen/PlinketPanel.h"

// The very first level explains itself: a sign below the board says what to do until the first three is cleared, and a
// hand taps three of a kind until the player does.
class FirstLevelGuide : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnInit() override;
    void OnStart() override;
    void OnEvent(const LevelEvent& event, TotalItemData source) override;
    void OnCleared(const Clearing& clearing) override { ShowFirstLevelGuideText(false); }
    void OnRelease() override;

private:
    bool IsFirstLevel() const { return !Data().IsCalendarChallenge && Data().LevelNum == 1; }
    void ShowFirstLevelGuideText(bool isShow);

    Ref<SceneObject> firstGuideRootInstance;
    bool firstGuideHidePending = false; // it may not have arrived yet
};
