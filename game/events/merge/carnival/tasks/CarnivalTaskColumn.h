#pragma once

#include "game/events/merge/carnival/tasks/CarnivalTaskReward.h"
#include "game/ui/widgets/DelayButton.h"

#include <functional>

// A row of the way through the fair: a day, what it brings, and whether it is over or still to come.
class CarnivalTaskColumn : public Component {
public:
    using Tapped = std::function<void(const DRMergeStageReward& day, const Placed& reward)>;
    void Init(const DRMergeStageReward& day, int today, const Tapped& tapped);

private:
    Ref<Text> indexText;
    Ref<CarnivalTaskReward> reward;
    Ref<DelayButton> rewardButton;
    Ref<SceneObject> lockImage;

    FIELDS(CarnivalTaskColumn, Component, indexText, reward, rewardButton, lockImage)
};
