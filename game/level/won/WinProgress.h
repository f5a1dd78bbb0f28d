#pragma once

#include "game/level/won/WinMilestone.h"
#include "game/ui/widgets/DelayButton.h"

class Image;
class ItemPromptBox;
class Slider;
class Text;

// On the win panel: the way to the next surprise, a level shorter now.
class WinProgress : public Component {
public:
    bool Prepare(int curLevel, int nowLevel); // true: this win has reached it
    Sequence Fill();
    void ShowNext(); // the surprise was handed over: the way to the next one begins

    const std::optional<WinMilestone>& Milestone() const { return milestone; }
    SceneObject* RewardBtnObj() const { return &Reward_Btn->ThisObject(); }
    DelayButton& RewardButton() const { return *Reward_Btn; }

protected:
    void EachFrame() override;

private:
    void ShowSurprise();
    void Write(float done);
    void Preview();

    std::optional<WinMilestone> milestone;
    int nowLevel = 0;
    int start = 0; // of the way, before this win
    Ref<SceneObject> Progress_Obj;
    Ref<Slider> Progress_Image;
    Ref<Text> Progress_Text;
    Ref<SceneObject> BgReward;
    Ref<Image> BGSmall_Image;
    Ref<DelayButton> Reward_Btn;
    Ref<ItemPromptBox> RewardPreviewBox;

    FIELDS(WinProgress, Component, Progress_Obj, Progress_Image, Progress_Text, BgReward, BGSmall_Image, Reward_Btn,
           RewardPreviewBox)
};
