#pragma once

#include "engine/core/Delegate.h"
#include "engine/text/Text.h"
#include "game/rewards/flying/FlyReward.h"

#include <vector>

// Stars that were won. On a stage one stands for all of them; over the map each flies by itself.
class StarFlyReward : public FlyReward {
public:
    void OnInit(const TotalItemData& type, int num, int rewardTypeCount) override;
    void DoubleNumberText() override { DoubleAtOnce(); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;

private:
    void RefreshAmountText() override;
    void Launch(SceneObject& star, float delay, Vec3 targetPos, Action land);

    std::vector<Ref<SceneObject>> stars;
    Ref<Text> numText;
    size_t flying = 1; // how many of them

    FIELDS(StarFlyReward, FlyReward, stars, numText)
};
