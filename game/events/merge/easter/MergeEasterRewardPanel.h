#pragma once

#include "engine/motion/Puppet.h"
#include "game/rewards/panels/RewardPanel.h"

// The big egg leaps from the counter to the middle, and a hammer breaks it open.
class MergeEasterRewardPanel : public RewardPanel {
public:
    void ComeFrom(Vec3 worldPosition) { start = worldPosition; }
    RewardArea* CustomRewardArea() const override { return chestRewardArea.Get(); }
    Routine OnShow() override;
    Routine OnHide() override;

private:
    Routine Leap();

    Ref<SceneObject> egg;
    Ref<SceneObject> eggImage;
    Ref<Puppet> eggBrokenRigform;
    Ref<Puppet> hammer;
    Ref<SceneObject> chestTweenEndTrans; // where it lands
    Ref<RewardArea> chestRewardArea;
    Vec3 start;

    FIELDS(MergeEasterRewardPanel, RewardPanel, egg, eggImage, eggBrokenRigform, hammer, chestTweenEndTrans,
           chestRewardArea)
};
