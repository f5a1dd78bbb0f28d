#pragma once

#include "engine/motion/Particles.h"
#include "engine/text/Text.h"
#include "engine/ui/Slider.h"
#include "game/events/merge/data/MergeRows.h"
#include "game/events/merge/scrolling/outfits/RigformSkinController.h"
#include "game/ui/widgets/DelayButton.h"
#include "game/ui/widgets/ItemPromptBox.h"
#include "game/ui/widgets/TextPromptBox.h"

class MergeActivityBase;

// Where Posy gets ready. For each new thing she asks for the right one of two, puts it on, and has something to say.
// Who is in a hurry skips the questions. When there is nothing new, the way back is open.
class MakeupBoard : public Component {
public:
    void Open(const MergeActivityBase& activity, RigformSkinController& newPosy, Action leave);
    void Close();

protected:
    void EachFrame() override;

private:
    Routine GetReady();
    Routine Choose(int stage);
    Routine PutOn(int stage);
    Routine OpenChest(DRMergeStageReward chest);
    void HideWords();
    Routine Say(std::string words); // until it has been read
    void ShowWords(const std::string& words, Action then = nullptr);
    void ShowChoice(int stage);
    void HideChoice();
    void Refuse(int stage);
    void ShowProgress();
    void ShowContents(int chest);
    Action Done(); // what the routine waits for has happened

    Ref<DelayButton> rightButton;
    Ref<Image> rightImage;
    Ref<DelayButton> wrongButton;
    Ref<Image> wrongImage;
    Ref<SceneObject> wrongIcon;
    Ref<DelayButton> skipButton;
    Ref<DelayButton> backButton;
    std::vector<Ref<DelayButton>> chests;
    Ref<Slider> slider;
    Ref<Text> stage;
    Ref<SceneObject> fairyWand;
    Ref<Particles> hitEffect;
    Ref<SceneObject> effectRoot;
    Ref<ItemPromptBox> itemPromptBox;
    Ref<TextPromptBox> textPromptBox;

    std::shared_ptr<const MergeActivityBase> event;
    Ref<RigformSkinController> posy;
    bool isSkip = false;
    bool isWaiting = false;

    FIELDS(MakeupBoard, Component, rightButton, rightImage, wrongButton, wrongImage, wrongIcon, skipButton, backButton,
           chests, slider, stage, fairyWand, hitEffect, effectRoot, itemPromptBox, textPromptBox)
};
