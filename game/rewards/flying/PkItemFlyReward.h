#pragma once

#include "engine/text/Text.h"
#include "game/rewards/flying/FlyReward.h"

#include <vector>

// Things won in a duel: as many copies as there are scatter, and then fly one after another.
class PkItemFlyReward : public FlyReward {
public:
    void OnInit(const TotalItemData& type, int num, int rewardTypeCount) override;
    void DoubleNumberText() override { DoubleAtOnce(); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;
    void OnReset() override;

private:
    void RefreshAmountText() override;
    Routine InitObjNum(int num);

    Ref<SceneObject> ItemRoot;
    Ref<SceneObject> ImageItem;
    Ref<Text> NumText;
    std::vector<Ref<SceneObject>> Items; // the copies

    FIELDS(PkItemFlyReward, FlyReward, ItemRoot, ImageItem, NumText)
};
