#pragma once

#include "engine/scene/Component.h"
#include "game/level/won/WinReward.h"

class Image;
class Particles;
class Text;

// One thing that a won level gave: its picture and how much of it.
class WinRewardSlot : public Component {
public:
    void Show(const WinReward& reward);
    void Double(); // the leap has landed on it
    void CountTo(int startNum, int endNum);
    const Placed& Count() const; // where the number stands

private:
    WinReward reward;
    Ref<Image> RewardImage;
    Ref<Text> RewardNum;
    Ref<Particles> Punch;

    FIELDS(WinRewardSlot, Component, RewardImage, RewardNum, Punch)
};
