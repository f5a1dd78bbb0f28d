/*
 * Declares a reward panel that shows a farm animal with a chest area and a claim button of its
 * own, by overriding the hooks of RewardPanel. The animal is chosen through SetAnimal, as OnInit
 * picks none.
 */
#pragma once

#include "game/events/farm/FarmSudokuAnimalView.h"
#include "game/rewards/panels/RewardPanel.h"

// Somebody new moves in on the farm, and brings presents.
class FarmSudoAnimalRewardPanel : public RewardPanel {
public:
    void SetAnimal(const std::string& id) { animal->SetAnimal(id); }

    RewardArea* CustomRewardArea() const override { return chestRewardArea.Get(); }
    void OnInit() override;
    Routine OnShow() override;
    Routine OnHide() override;
    Button& ClickButton() const override { return *claimBtn; }

private:
    Ref<RewardArea> chestRewardArea;
    Ref<SceneObject> animalRoot;
    Ref<FarmSudokuAnimalView> animal;
    Ref<SceneObject> contentText;
    Ref<Button> claimBtn;
    Ref<SceneObject> rewardBgEffect;
    // Looked at in each OnInit; when false, a null material is set as the outline.
    bool enableYellowOutline = true;

    FIELDS(FarmSudoAnimalRewardPanel, RewardPanel, chestRewardArea, animalRoot, animal, contentText, claimBtn,
           rewardBgEffect, enableYellowOutline)
};
