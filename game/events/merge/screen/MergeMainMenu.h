#pragma once

#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/events/merge/screen/NewPropMergedBoard.h"
#include "game/events/merge/screen/ProgressBoard.h"

// The screen of most themes: one main line with a great prize at its end. Each first find is presented, and shines on
// the shelf from then on.
class MergeMainMenu : public MergeMainMenuBase {
public:
    void OnInit(const Value& userData) override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override; // the back key is as good as a tap on what is presented
    bool IsBusy() const override { return MergeMainMenuBase::IsBusy() || m_NewPropMergedBoard->IsActive(); }

    ProgressBoard& Progress() const { return *m_ProgressBoard; }
    NewPropMergedBoard& NewProp() const { return *m_NewPropMergedBoard; }
    void OnFinalRewardButtonClick(); // what the great prize holds

    void OnStageUpgrade(Prop& prop) override;

protected:
    virtual void ShowStage(int stage, Vec3 from); // on the shelf, once the new thing has been presented

    Ref<ProgressBoard> m_ProgressBoard;
    Ref<NewPropMergedBoard> m_NewPropMergedBoard;
    Ref<DelayButton> m_FinalRewardButton;
    Ref<ItemPromptBox> m_FinalChestPromptBox;

    FIELDS(MergeMainMenu, MergeMainMenuBase, m_ProgressBoard, m_NewPropMergedBoard, m_FinalRewardButton,
           m_FinalChestPromptBox)
};
