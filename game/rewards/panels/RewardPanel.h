#pragma once

#include "engine/render/Group.h"
#include "engine/ui/Button.h"
#include "game/framework/sound/SoundType.h"
#include "game/rewards/RewardArea.h"
#include "game/ui/widgets/BlackBgManager.h"

// A stage for prizes: a layout named like a RewardPanelType, most of them an extended PrizeStage. The reward manager
// sets it, shows it, waits for the player's tap, and lets the prizes fly once it has gone. It gives nothing to anybody:
// whatever it does, the prizes are the player's already.
//
// A stage with manners of its own overrides OnShow, which reads from top to bottom:
//
//     Routine ChestRewardPanel::OnShow()
//     {
//         OpenBackground();
//         chest->SetActive(true);
//         chest->SetClip("yellow");
//         co_await Seconds(0.4f);
//         co_await Area().OnShow();      // exactly once
//         ShowTip();
//     }
class RewardPanel : public Component {
public:
    virtual RewardArea* CustomRewardArea() const { return nullptr; } // null: the one that all stages share
    virtual void OnInit() {}                                         // before each show
    virtual Routine OnShow();                                        // ends when the prizes can be taken
    virtual Routine OnHide();                                        // ends when nothing of the stage is to be seen
    virtual bool NeedsTap() const { return true; }                   // false: the prizes fly without one
    virtual Button& ClickButton() const { return blackBg->ClickButton(); } // takes the prizes

    // Waits for a tap on the button, or for the back key in its place.
    Wait TapOn(Button& button);
    bool IsAwaitingTap() const { return static_cast<bool>(awaited); }
    bool Advance(); // as if what is waited for were tapped; false: nothing is, or it takes no taps now

    void Begin(RewardArea& area, const RewardShow& show);
    SoundType Sound() const { return sound; }

protected:
    void Collect() { isTapped = true; } // lets the prizes fly without a tap
    void OpenBackground(float fadeTime = 0);
    void CloseBackground();
    void ShowTip();                            // unless the prizes fly by themselves
    Routine Pop(Ref<SceneObject> board);       // titles and tips; swells out of nothing
    Routine ShrinkOut(Ref<SceneObject> board); // and back into it
    RewardArea& Area() const { return *area; }
    bool AutoGetReward() const { return autoGetReward; }

    OptionalRef<SceneObject> titleText;
    OptionalRef<SceneObject> tipText;
    OptionalRef<SceneObject> tipBg; // holds the tip, where there is more to it than words
    OptionalRef<BlackBgManager> blackBg;
    OptionalRef<Group> Garden; // what is painted on the darkness

private:
    SceneObject* Tip() const { return tipBg ? tipBg.Get() : tipText.Get(); }

    OptionalRef<Group> Beside; // the chest; comes and goes with the garden
    OptionalRef<Image> Companion;
    SoundType sound = SoundType::SFX_shopBuySuccess; // as it opens
    Ref<RewardArea> area;
    bool autoGetReward = false;
    Ref<Button> awaited;
    bool isTapped = false;

    FIELDS(RewardPanel, Component, titleText, tipText, tipBg, blackBg, Garden, Beside, Companion, sound)
};
