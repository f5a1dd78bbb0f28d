#pragma once

#include "engine/ui/Slider.h"
#include "game/events/merge/carnival/board/CarnivalStage.h"
#include "game/events/merge/carnival/tasks/CarnivalTaskReward.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/DelayButton.h"

// The day of the fair above its board: how much of it is done, and what it brings. A tap shows all ten.
class CarnivalTaskBar : public Component {
public:
    void RefreshTask(const CarnivalStage& stage);
    Tween Fill(int points);
    CarnivalTaskReward& Reward() const { return *taskReward; }

private:
    Ref<DelayButton> taskButton;
    Ref<LocalizedText> stageText;
    Ref<Slider> taskSlider;
    Ref<Text> Progress_Text;
    Ref<CarnivalTaskReward> taskReward;
    int target = 0;

    FIELDS(CarnivalTaskBar, Component, taskButton, stageText, taskSlider, Progress_Text, taskReward)
};
