#pragma once

#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/farm/FarmSudokuRewardCatalog.h"
#include "game/ui/widgets/DelayButton.h"

// A row in the list of all stages: its number, who moves in, and what else it brings.
class FarmSudokuStageColumn : public Component {
public:
    // The tap is told when there is more than can be seen here.
    void Init(const FarmSudokuRewardRow& stage, int currentStage, std::function<void(Placed& column)> onPreview);

private:
    void ShowReward(const std::vector<ItemData>& rewards);

    Ref<Text> indexText;
    Ref<DelayButton> rewardButton;
    Ref<SceneObject> normalReward;
    Ref<Image> normalImage;
    Ref<SceneObject> chestReward;
    Ref<Text> rewardText;
    Ref<Image> Animal;
    Ref<SceneObject> lockImage;

    FIELDS(FarmSudokuStageColumn, Component, indexText, rewardButton, normalReward, normalImage, chestReward,
           rewardText, Animal, lockImage)
};
