#pragma once

#include "game/events/merge/halloween/Costumes.h"
#include "game/events/merge/halloween/HalloweenDecorateButton.h"
#include "game/events/merge/halloween/HalloweenStoryPanel.h"
#include "game/events/merge/period/MergeActivityBase.h"
#include "game/events/merge/scrolling/outfits/RigformSkinController.h"
#include "game/ui/widgets/TextPromptBox.h"

// Where the guests are dressed, over their board. The one whose turn it is stands between the next two things that can
// be sewn. When he has everything, a chest opens, the three tell how it went on, and the next one comes in.
class HalloweenDecorateBoard : public Component {
public:
    void Begin(const MergeActivityBase& newEvent, HalloweenStoryPanel& newStories, Action newThreadUsed);
    void TellStory(); // how far they are; each is told once
    void Refresh();   // there is more thread
    std::vector<const HalloweenDecorateButton*> Affordable() const;
    bool IsBusy() const { return Guest().IsDressing() || celebration.IsRunning() || stories->IsActive(); }

protected:
    void EachFrame() override;

private:
    Costumes Clothes() const { return Costumes(event->Tables()); }
    RigformSkinController& Guest() const { return *characters.at(static_cast<size_t>(guest - 1)); }
    void Sew(HalloweenDecorateButton& button);
    void GoOn();
    Routine Celebrate();
    Routine BringNext();
    void ShowButtons();
    void ShowProgress();
    void Speak();

    std::vector<Ref<RigformSkinController>> characters;
    std::vector<Ref<HalloweenDecorateButton>> buttons;
    Ref<Text> stageText;
    Ref<DelayButton> bubbleButton;
    Ref<TextPromptBox> textPromptBox;

    std::shared_ptr<const MergeActivityBase> event;
    Ref<HalloweenStoryPanel> stories;
    Action threadUsed;
    std::vector<Vec2> homes;
    int guest = 1; // who is seen
    RunningRoutine celebration;
    bool isWaiting = false;

    FIELDS(HalloweenDecorateBoard, Component, characters, buttons, stageText, bubbleButton, textPromptBox)
};
