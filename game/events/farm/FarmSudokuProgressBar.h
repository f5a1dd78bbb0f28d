#pragma once

#include "engine/motion/Particles.h"
#include "engine/render/Image.h"
#include "engine/text/Text.h"
#include "game/events/farm/FarmSudokuRewardCatalog.h"
#include "game/framework/language/LocalizedText.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/ItemPromptBox.h"

// How far the player is in a stage, and what waits at its end: an animal, or at last the great chest. A tap on that
// tells what else there is, one on the bar shows all stages.
class FarmSudokuProgressBar : public Component {
public:
    void Init(ItemPromptBox& newPromptBox);
    void Refresh(); // as it is now
    Routine PlayAdvanceAfterClear(int clearedLevel);
    Routine MorphPrize(); // the next stage begins
    SceneObject& RewardBox() const { return *rewardBoxRoot; }

private:
    void Show(const FarmSudokuRewardRow& stage, int solved);
    void ShowPrize(const FarmSudokuRewardRow& stage);
    void ShowCurrentStagePreview();
    void Glow();
    static float WidthFor(int solved, int length);

    Ref<DelayButton> progressRoot;
    Ref<DelayButton> Prize;
    Ref<Image> sliderFill;
    Ref<Image> ProgressGlowFlash;
    Ref<LocalizedText> stageSliderText;
    Ref<Text> badgeLabel;
    Ref<Particles> badgeLevelEffect;
    Ref<Image> animalImage;
    Ref<SceneObject> rewardBoxRoot;
    Ref<ItemPromptBox> itemPromptBox;

    FIELDS(FarmSudokuProgressBar, Component, progressRoot, Prize, sliderFill, ProgressGlowFlash, stageSliderText,
           badgeLabel, badgeLevelEffect, animalImage, rewardBoxRoot)
};
