#pragma once

#include "game/level/screen/PlinketPanel.h"

// When the rack is filling and only one tap still leads on, an owl asks for it; who finds it is praised.
class WayAhead : public LevelPart {
public:
    using LevelPart::LevelPart;

    void OnMoved(TotalItemData source) override;
    void OnCleared(const Clearing& clearing) override;
    void OnLose() override { isNeedChallengeAnim = false; }

private:
    void RecordIsNeedChallengeAnim();
    void ShowChallenge();
    void ShowIncentiveChallengeAnim();

    bool isNeedChallengeAnim = false; // asked, and not yet found
    double delayActiveTime = 0;       // it does not ask again before
};
