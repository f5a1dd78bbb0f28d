#pragma once

#include "engine/core/DateTime.h"
#include "engine/motion/Puppet.h"
#include "game/rewards/panels/RewardPanel.h"

// A month's chest leaps from its place on the calendar into the middle, and opens. In odd months it is a present.
class CalendarRewardPanel : public RewardPanel {
public:
    void LeapFrom(Vec3 place, int chest, DateTime month); // before it is shown

    RewardArea* CustomRewardArea() const override { return chestRewardArea.Get(); }
    Routine OnShow() override;
    Routine OnHide() override;

private:
    Routine OpenPresent();
    Routine OpenChest();
    Routine Leap(Puppet& chest, const std::string& clip, float duration);
    void HideChests();

    Ref<Puppet> chestBefore;
    Ref<Puppet> chestBehind;
    Ref<Puppet> chestSingle;
    Ref<SceneObject> ChestTweenEndPos;
    Ref<::RewardArea> chestRewardArea;
    Ref<SceneObject> effect;
    Vec3 start;
    int level = 0;
    bool isPresent = false;

    FIELDS(CalendarRewardPanel, RewardPanel, chestBefore, chestBehind, chestSingle, ChestTweenEndPos, chestRewardArea,
           effect)
};
