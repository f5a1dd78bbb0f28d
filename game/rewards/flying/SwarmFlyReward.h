#pragma once

#include "engine/text/Text.h"
#include "game/rewards/flying/FlyReward.h"

#include <vector>

class IItemFlyReceiver;

// Things of which each counts: as many copies as there are scatter, and then fly one after another.
class SwarmFlyReward : public FlyReward {
public:
    void OnInit(const TotalItemData& type, int num, int rewardTypeCount) override;
    void DoubleNumberText() override { DoubleAtOnce(); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;
    void OnReset() override;

protected:
    virtual void Tell(IItemFlyReceiver& receiver, const TotalItemData& type, bool isLast) = 0; // one has arrived

private:
    void RefreshAmountText() override;
    Routine InitObjNum(int num);

    Ref<SceneObject> ItemRoot;
    Ref<SceneObject> ImageItem;
    Ref<Text> NumText;
    std::vector<Ref<SceneObject>> Items; // the copies

    FIELDS(SwarmFlyReward, FlyReward, ItemRoot, ImageItem, NumText)
};
