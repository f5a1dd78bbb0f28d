#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/rewards/flying/FlyReward.h"

// Everything that has no flight of its own: boosters, tickets, things of events.
class DefaultFlyReward : public FlyReward {
public:
    void OnInit(const TotalItemData& type, int num, int rewardTypeCount) override;
    void DoubleNumberText() override;
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;

private:
    void RefreshAmountText() override;

    Ref<Image> rewardImage;
    Ref<Text> numText;
    Ref<Particles> numberChangeEffect;

    FIELDS(DefaultFlyReward, FlyReward, rewardImage, numText, numberChangeEffect)
};
