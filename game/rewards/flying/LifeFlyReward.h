#pragma once

#include "engine/text/Text.h"
#include "game/rewards/flying/FlyReward.h"

// Lives that were won: they swell, duck, and fly to where lives are shown.
class LifeFlyReward : public FlyReward {
public:
    void OnShow() override { PopIn(0.16f, 0.2f); }
    void DoubleNumberText() override { DoubleAtOnce(); }
    Routine ShowGetRewardAnim(TotalItemData type, Vec3 targetPos) override;

protected:
    void RefreshAmountText() override;

    // How it gathers itself, as parts of its size.
    struct Leap {
        float swollen = 1.05f;
        float swelling = 0.15f; // seconds
        float ducked = 0.62f;
        float flying = 0.7f;
        Ease ease = Ease::InCubic;
    };
    Routine LeapTo(Vec3 targetPos, Leap leap);

private:
    OptionalRef<Text> numText;

    FIELDS(LifeFlyReward, FlyReward, numText)
};
