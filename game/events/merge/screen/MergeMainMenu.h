#pragma once

#include "game/events/merge/screen/BubbleOperationBox.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/screen/NewPropMergedBoard.h"
#include "game/events/merge/screen/ProgressBoard.h"
#include "game/ui/widgets/ItemPromptBox.h"

// The screen of most themes: one main line with a great prize at its end. Each first find is presented, and shines on
// the shelf from then on.
class MergeMainMenu : public MergeMainMenuBase {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnPropTapped(Prop& prop, bool wasSelected) override;
    void OnClose() override; // the back key is as good as a tap on what is presented
    bool IsBusy() const override { return MergeMainMenuBase::IsBusy() || m_NewPropMergedBoard->IsActive(); }

    ProgressBoard& Progress() const { return *m_ProgressBoard; }
    NewPropMergedBoard& NewProp() const { return *m_NewPropMergedBoard; }
    void OnFinalRewardButtonClick(); // what the great prize holds

    void OnStageUpgrade(Prop& prop) override;
    void OnPropLeaves(Prop& prop, PropExit exit) override;

protected:
    virtual void ShowStage(int stage, Vec3 from); // on the shelf, once the new thing has been presented

    Ref<ProgressBoard> m_ProgressBoard;
    Ref<NewPropMergedBoard> m_NewPropMergedBoard;
    Ref<DelayButton> m_FinalRewardButton;
    Ref<ItemPromptBox> m_FinalChestPromptBox;
    Ref<ItemPromptBox> m_ChestPromptBox;
    Ref<BubbleOperationBox> m_BubbleOperationBox;

private:
    void ShowContents(const Prop& chest);
    void HideBoxes();

    Ref<Prop> m_SelectedChestProp; // whose contents are to be seen

    FIELDS(MergeMainMenu, MergeMainMenuBase, m_ProgressBoard, m_NewPropMergedBoard, m_FinalRewardButton,
           m_FinalChestPromptBox, m_ChestPromptBox, m_BubbleOperationBox)
};
