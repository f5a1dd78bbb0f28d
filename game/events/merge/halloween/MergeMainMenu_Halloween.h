#pragma once

#include "engine/motion/Particles.h"
#include "game/events/merge/halloween/HalloweenDecorateBoard.h"
#include "game/events/merge/scrolling/screen/MergeMainMenu_Scroll.h"

// Three guests without a costume: merging gives thread, and with that they are dressed over the board. New finds bring
// prizes of the pass.
class MergeMainMenu_Halloween : public MergeMainMenu_Scroll {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnReveal() override;
    void OnClose() override; // out of a story first
    bool IsBusy() const override { return MergeMainMenu_Scroll::IsBusy() || decorateBoard->IsBusy(); }
    bool ShowPropHint() override;
    void ShowThread(int onItsWay = 0); // what there is, without what is still to arrive

    void OnPropsMerged(Prop& moved, Prop& onto, Prop& made) override;
    void OnPropFound(Prop& prop) override;

private:
    void FlyThread(Vec3 from, int row, const DRMergeAdditionalToken& thread);
    void OpenPass();
    void RefreshMergePassIconText();

    Ref<HalloweenDecorateBoard> decorateBoard;
    Ref<HalloweenStoryPanel> storyPanel;
    Ref<SceneObject> tokenIcon;
    Ref<Text> tokenText;
    Ref<Particles> punchEffect;
    Ref<DelayButton> mergePassButton;
    Ref<SceneObject> mergePassIcon;
    Ref<Text> mergePassIconText;

    FIELDS(MergeMainMenu_Halloween, MergeMainMenu_Scroll, decorateBoard, storyPanel, tokenIcon, tokenText, punchEffect,
           mergePassButton, mergePassIcon, mergePassIconText)
};
