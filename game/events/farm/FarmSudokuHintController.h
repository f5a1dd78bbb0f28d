#pragma once

#include "engine/text/Text.h"
#include "game/events/farm/FarmSudokuBoardController.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/guides/LiftedControl.h"
#include "game/ui/Borrower.h"
#include "game/ui/widgets/DelayButton.h"

// The lamp that shows where somebody hides. It flies there from its button, which says what it costs; then everything
// gets dark but for the beds that tell why it must be there, and the player finds the animal with a tap.
class FarmSudokuHintController : public Borrower {
public:
    std::function<void()> onHudRefresh;
    std::function<void(FarmSudokuCellPos target)> onHintLocked;

    void Init(FarmSudokuBoardController& newBoard, SceneObject& newGuideRoot, Button& newBlackRoot);
    void Wake(); // the farm is seen
    void RefreshBadge();
    void SetVisible(bool isVisible) { tipButton->SetActive(isVisible); }
    SceneObject& HintButtonRoot() const { return tipButton->ThisObject(); }
    bool IsUnderWay() const { return ritual.IsRunning() || board->HasHint(); }
    void CloseMask(); // the player has found it
    void Rest();      // nobody will: it goes back into stock

private:
    enum class Offer { Owned, Ad, Sold };

    void OnHintClick();
    void Pay(FarmSudokuTaskManager::HintPrice price);
    void AskForAd();
    void ApplyHint();
    void OfferForCoins(); // for a while, whether there are ads or not
    void OnAdInventoryChanged(bool) { RefreshBadge(); }
    void OnCommonAdEvent(const CommonEventArgs& e);
    void Report(const std::string& event) const;

    Routine CoHintRitual();
    Routine CoFlyBulbToTarget(FarmSudokuCellView& target);
    void ShowMaskAndLock(FarmSudokuCellPos target);

    Ref<DelayButton> tipButton;
    Ref<Image> Body;
    Ref<Text> redPointNum;
    Ref<Text> needCoinNum;

    Ref<FarmSudokuBoardController> board;
    Ref<SceneObject> guideRoot; // above the darkness
    Ref<Button> blackRoot;      // which is a button, too
    std::vector<LiftedControl> liftedCells;
    Ref<SceneObject> bulb; // on its way
    RunningRoutine ritual;
    Offer offer = Offer::Owned;
    bool waitingAd = false;
    double noAdsUntil = 0;

    FIELDS(FarmSudokuHintController, Borrower, tipButton, Body, redPointNum, needCoinNum)
};
