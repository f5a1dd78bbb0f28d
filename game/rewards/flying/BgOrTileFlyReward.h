#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/rewards/flying/FlyReward.h"

// A new scene or tile skin. It rises to the middle of the screen, where its own screen takes over.
class BgOrTileFlyReward : public FlyReward {
public:
    void OnInit(const TotalItemData& type, int num, int rewardTypeCount) override;
    void DoubleNumberText() override { DoubleAtOnce(); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;

private:
    void RefreshAmountText() override;

    Ref<Image> rewardImage;
    Ref<Text> numText;

    FIELDS(BgOrTileFlyReward, FlyReward, rewardImage, numText)
};
