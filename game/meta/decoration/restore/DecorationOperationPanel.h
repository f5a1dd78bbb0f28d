#pragma once

#include "engine/motion/Puppet.h"
#include "engine/text/Text.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/GameEvents.h"
#include "game/meta/decoration/area/DecorationBGDialogBubble.h"
#include "game/meta/decoration/restore/RestoringProgress.h"
#include "game/meta/decoration/restore/StarFlight.h"
#include "game/meta/decoration/restore/UnlockButtons.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ItemPromptBox.h"

#include <vector>

class FirstThingGuide;

// Where stars mend things: over each thing of the area on the map floats what it costs. A tap spends the stars, and the
// thing is the player's; whatever is to be seen of it comes after. The area shows how the thing appears, and leads back
// here for the progress.
class DecorationOperationPanel : public CenterForm {
public:
    // What it is busy with. Until all of it is over, its buttons and the back key do nothing, and the buttons look it.
    enum class InAnimReason {
        StarFlyTillShinningFly = 1, // a thing appears
        StoryPanel = 2,
        Guide = 4,
        AreaComplete = 8, // the party, and what it brings
        OpenDecorationViewPanel = 16,
    };
    void RegisterInAnimReason(InAnimReason reason) { SetInAnimValue(inAnimValue | static_cast<int>(reason)); }
    void UnregisterInAnimReason(InAnimReason reason) { SetInAnimValue(inAnimValue & ~static_cast<int>(reason)); }
    void ClearInAnimValue() { SetInAnimValue(0); }
    bool InAnim() const { return inAnimValue != 0; }
    bool IsInAnim(InAnimReason reason) const { return inAnimValue & static_cast<int>(reason); }

    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override { return !isPreloading; }
    void OnShowInit() override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnReset() override;
    void OnRelease() override;
    void WhenResized() override;

    // --- For the area
    static bool IsMoreToCome(); // a story or the party follows what was restored last
    void RefreshDisplay();      // something has changed: buttons, progress, and whatever is due next
    void PlayShinningFlyAnim(Vec3 startPostion, Action onFlyFinished) // from a new thing to the progress
    {
        progress->PlayShinningFlyAnim(startPostion, std::move(onFlyFinished));
    }
    void PlayBroomAnim(Action onAnimFinished); // sweeps all of the area
    void PlayBgUpgradeEffect();
    void PlayDialogBubble(const IdleDialogueData& dialogueData, const DialogBubblePlace& place, bool skipClickSound);
    void PlayDialogBubble(const std::string& inputTerm, const DialogBubblePlace& place, bool skipClickSound);
    void HideDialogBubble() { dialogBubble->Hide(); }

    // --- For its guide
    UnlockDecorationItemBtn* CheapestUnlockBtn() const { return unlockBtnRoot->Cheapest(); } // null: none is to be seen

private:
    void ChangeArea(const ChangeDecorationAreaEventArgs&) { RefreshDisplay(); }
    void CommonEvent(const CommonEventArgs& e);
    void BindButtons();
    void SetControlsShown(bool isShown);
    void SetInAnimValue(int value);
    void BreakOffRestoring();

    // --- One thing
    void ShowUnlockBtn();
    void Buy(int index, Ref<UnlockDecorationItemBtn> button);
    void AskForStars(int cost);

    // --- All that is left
    void RefreshCompleteAllBtn();
    void OnCompleteAllBtnClicked();
    void ShrinkCompleteAllBtn(Action whenGone);
    Routine PlayCompleteAll(std::vector<int> indexes, int finishedBefore);
    void FinishCompleteAll(int finishedBefore);

    // --- What follows
    void RegisterStory();
    void TellStory();
    void CheckAndShowDecorationAreaComplete();
    void ShowChestPreview();
    void OpenAlbum();

    Ref<UnlockButtons> unlockBtnRoot;
    Ref<DelayButton> closeBtn;
    Ref<DelayButton> chestButton;
    Ref<DelayButton> chooseChapterBtn;
    Ref<DelayButton> completeAllBtn;
    Ref<DelayButton> showEarnMoreStarBtn;
    Ref<Text> completeAllNeedStarText;
    Ref<StarFlight> starFlyObjects;
    Ref<SceneObject> starFlyStartTrans;
    Ref<ItemPromptBox> itemPromptBox;
    Ref<Puppet> broomRigform;
    Ref<DecorationBGDialogBubble> dialogBubble;
    Ref<SceneObject> BottomTrans;
    Ref<SceneObject> TopTrans;

    Ref<FirstThingGuide> guide;
    Ref<RestoringProgress> progress;
    int inAnimValue = 0;
    float restoringTime = 0;
    bool isPreloading = false;
    bool isPlayingCompleteAll = false;

    FIELDS(DecorationOperationPanel, CenterForm, unlockBtnRoot, closeBtn, chestButton, chooseChapterBtn, completeAllBtn,
           showEarnMoreStarBtn, completeAllNeedStarText, starFlyObjects, starFlyStartTrans, itemPromptBox, broomRigform,
           dialogBubble, BottomTrans, TopTrans)
};
