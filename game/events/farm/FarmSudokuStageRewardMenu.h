#pragma once

#include "engine/ui/ScrollView.h"
#include "game/events/farm/FarmSudokuStageColumn.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/ClockBar.h"
#include "game/ui/widgets/ItemPromptBox.h"
#include "game/ui/widgets/TextPromptBox.h"

// All stages of the farm, from the lowest to the great chest above them. On the first visit of a weekend the player is
// shown the whole way.
class FarmSudokuStageRewardMenu : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnHide() override;
    void ShowTextPrompt(const Placed& anchor, PromptBoxShowDirection direction); // why a stage is closed

private:
    void HidePrompts();
    void ScrollToCurrent();
    void ShowItemPrompt(const FarmSudokuRewardRow& stage, const Placed& anchor);
    Routine CoFirstOpenScrollThenFinalPrompt();

    Ref<DelayButton> finalChestButton;
    Ref<SceneObject> finalTick;
    Ref<ClockBar> clockBar;
    Ref<ScrollView> scrollRect;
    std::vector<Ref<FarmSudokuStageColumn>> columns; // of all stages but the last
    Ref<ItemPromptBox> itemPromptBox;
    Ref<TextPromptBox> textPromptBox;

    FIELDS(FarmSudokuStageRewardMenu, PopupMenuForm, finalChestButton, finalTick, clockBar, scrollRect, columns,
           itemPromptBox, textPromptBox)
};
