#pragma once

#include "game/rewards/RewardArea.h"

// Prizes that burst out of a chest and settle over it, all within a moment.
class ChestRewardArea : public RewardArea {
public:
    Routine OnShow() override;

protected:
    Vec3 GetRewardLocalPosition(int index) const override;

private:
    int PlaceOf(int index) const;

    Ref<SceneObject> startPos; // a little below the chest's mouth
    float delayTime = 0.4f;    // until its lid is up
    float deltaY = 200;        // how much higher than usual they stand

    FIELDS(ChestRewardArea, RewardArea, startPos, delayTime, deltaY)
};
