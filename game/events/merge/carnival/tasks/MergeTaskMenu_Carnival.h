#pragma once

#include "engine/ui/ScrollView.h"
#include "game/events/merge/carnival/tasks/CarnivalTaskColumn.h"
#include "game/ui/PopupMenuForm.h"
#include "game/ui/widgets/NewItemPromptBox.h"
#include "game/ui/widgets/TextPromptBox.h"

// The ten days of the fair, from the grass up to the great chest. Who opens it for the first time is led all the way.
class MergeTaskMenu_Carnival : public PopupMenuForm {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;

private:
    void HidePrompts();
    void ShowFinalChest();
    void Explain(const DRMergeStageReward& day, const Placed& reward);
    Routine LeadUp();

    Ref<ScrollView> scrollRect;
    std::vector<Ref<CarnivalTaskColumn>> columns;
    Ref<DelayButton> finalChestButton;
    Ref<SceneObject> finalTick;
    Ref<NewItemPromptBox> finalChestPromptBox;
    Ref<NewItemPromptBox> itemPromptBox; // what a chest holds
    Ref<TextPromptBox> textPromptBox;    // how to get what can be seen

    FIELDS(MergeTaskMenu_Carnival, PopupMenuForm, scrollRect, columns, finalChestButton, finalTick, finalChestPromptBox,
           itemPromptBox, textPromptBox)
};
