#pragma once

#include "game/events/farm/FarmSudokuTutorialController.h"
#include "game/events/farm/FarmSudokuWinFlow.h"
#include "game/meta/shop/PaidLaterEventArgs.h"
#include "game/rewards/IItemFlyReceiver.h"
#include "game/ui/CenterForm.h"
#include "game/ui/widgets/ClockBar.h"

// The farm itself: a board, what the player has for it, and how far the weekend has come. Each concern is a part of its
// own; here they get to know each other.
class FarmSudokuMenu : public CenterForm, public IItemFlyReceiver {
public:
    void OnInit(const Value& userData) override;
    bool CheckInitComplete() override { return board->TryPrepare(); }
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnClose() override;
    void OnHide() override;
    void OnRelease() override;

    void RefreshHud();
    void Reload(); // another board is to be solved now

    SceneObject* GetReceiverGameObject() const override { return &ThisObject(); }
    void ShowForItem(const TotalItemData& type) override;
    Vec3 GetItemTargetPos(const TotalItemData& type) const override { return TargetOf(type).WorldPosition(); }
    void OnFlyHit(const TotalItemData& type) override;
    void OnFlyEnd(const TotalItemData& type) override;

private:
    void WireRuntime();
    Routine GoOn();
    Routine Win(int clearedLevel);
    void BeginPlay();
    void SetBusy(bool is);
    void Rest();
    void OnWheatEmpty();
    void OnPaidLater(const PaidLaterEventArgs&);
    Placed& TargetOf(const TotalItemData& type) const;

    Ref<::Group> Body;
    Ref<DelayButton> tipButton;
    Ref<ClockBar> clockBar;
    Ref<FarmSudokuBoardController> board;
    Ref<FarmSudokuHintController> hintController;
    Ref<FarmSudokuCoinFlyer> coinFlyer;
    Ref<FarmSudokuProgressBar> progress;
    Ref<FarmSudokuWinFlow> winFlow;
    Ref<FarmSudokuTutorialController> tutorial;
    Ref<SceneObject> guideRoot;
    Ref<Button> blackRoot;
    Ref<SceneObject> winBanner;
    Ref<ItemPromptBox> itemPromptBox;
    Ref<Text> wheatLabel;
    Ref<SceneObject> wheatImage;
    Ref<SceneObject> coinBar;
    Registration receiver;
    bool isBusy = false; // something happens that must not be left

    FIELDS(FarmSudokuMenu, CenterForm, Body, tipButton, clockBar, board, hintController, coinFlyer, progress, winFlow,
           tutorial, guideRoot, blackRoot, winBanner, itemPromptBox, wheatLabel, wheatImage, coinBar)
};
