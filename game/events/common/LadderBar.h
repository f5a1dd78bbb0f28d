#pragma once

#include "engine/motion/Particles.h"
#include "game/events/common/Ladder.h"
#include "game/framework/FormWidget.h"
#include "game/framework/motion/SimpleSlider.h"
#include "game/rewards/RewardPanelType.h"
#include "game/rewards/flying/TaskFlyReward.h"

// How far the current stage of a ladder is, and what it brings. When something was collected the bar fills, over as
// many stages as that takes, and hands out their rewards: one leaps to the middle of the screen, and the next takes its
// place at the bar; several are shown together. They are the player's before it begins.
//
//     const int first = Data.currentIndex;
//     RewardManager::Instance().AddNeedGetReward(ladder.Climb(Data.currentIndex, total));
//     co_await bar->Climb(ladder, first, lastShown, total);
class LadderBar : public Component, public FormWidget {
public:
    void Show(const Ladder& ladder, int index, int total); // nothing beyond the last stage
    Routine Climb(Ladder ladder, int index, int from, int to);
    void Rest() override; // whatever it was at
    TaskFlyReward& Reward() const { return *taskReward; }

private:
    Routine FillTo(int count, int whole);
    Routine Swap(std::vector<ItemData> next);
    Routine HandOut();
    Routine BringNext(std::vector<ItemData> next);
    void LeapToMiddle();

    Ref<SimpleSlider> slider;
    Ref<TaskFlyReward> taskReward;
    Ref<SceneObject> RewardPlace; // holds it
    OptionalRef<Particles> rewardGetEffect;
    RewardPanelType chestPanel = RewardPanelType::ChestRewardPanel; // for stages that bring several things
    bool waitsForTap = false;                                       // before what a stage brings flies away

    FIELDS(LadderBar, Component, slider, taskReward, RewardPlace, rewardGetEffect, chestPanel, waitsForTap)
};
