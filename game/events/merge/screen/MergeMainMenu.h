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

    void OnFinalRewardButtonClick(); // what the great prize holds

    void OnStageUpgrade(Prop& prop) override;

protected:
    static constexpr float UntilMerged = 0.45f;                               // seconds
    virtual void ShowFind(const std::string& picture, int stage, Vec3 place); // the best so far, made at that place
    virtual void ShowStage(int stage, Vec3 from);                             // on the shelf

    Ref<ProgressBoard> m_ProgressBoard;
    Ref<NewPropMergedBoard> m_NewPropMergedBoard;
    Ref<DelayButton> m_FinalRewardButton;
    Ref<ItemPromptBox> m_FinalChestPromptBox;

    FIELDS(MergeMainMenu, MergeMainMenuBase, m_ProgressBoard, m_NewPropMergedBoard, m_FinalRewardButton,
           m_FinalChestPromptBox)
};
