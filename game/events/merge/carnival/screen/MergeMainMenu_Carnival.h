/*
 * Joins the rules of the carnival board with the orders, the supply and the task bar that show
 * them. Calls from the shared merge screen arrive through the overrides, while orders come in by
 * their index. From there a chain of routines takes over, in which serving may lead to the end of
 * a day and that to the next board.
 */
#pragma once

#include "game/events/merge/book/BookButton.h"
#include "game/events/merge/carnival/board/CarnivalChessboard.h"
#include "game/events/merge/carnival/screen/CarnivalOrder.h"
#include "game/events/merge/carnival/screen/CarnivalSupply.h"
#include "game/events/merge/carnival/screen/OrderPropPromptBox.h"
#include "game/events/merge/carnival/tasks/CarnivalTaskBar.h"
#include "game/events/merge/screen/MergeMainMenuBase.h"
#include "game/ui/widgets/NewItemPromptBox.h"

// The screen of the fair. What guests have ordered flies to them and fills the day; when that is full, its board
// leaves, and the next one comes in.
class MergeMainMenu_Carnival : public MergeMainMenuBase {
public:
    void OnInit(const Value& userData) override;
    void OnShow() override;
    void OnUpdate(float elapseSeconds, float realElapseSeconds) override;
    void OnRelease() override;

    // The cast is unchecked. It holds because MakeBoard creates nothing but a CarnivalChessboard.
    CarnivalChessboard& Fair() const { return static_cast<CarnivalChessboard&>(Rules()); }
    std::unique_ptr<Chessboard> MakeBoard(const MergeActivityBase& activity) override;
    void OnPropTapped(Prop& prop, bool wasSelected) override;
    bool ShowPropHint() override;
    bool IsBusy() const override;
    void RefreshSupply() override { supply->Refresh(); }
    Vec3 GetStoragePropGeneratePos() const override { return supply->StoragePlace(); }

    // --- Orders
    void SubmitOrder(size_t index);
    void ShowOrderPropBox(int propId, Vec3 position) { orderPropPromptBox->Show(Activity(), propId, position); }

    void OnPropFound(Prop& prop) override { bookButton->Receive(prop); }
    void OnBoardChanged() override;

private:
    void BeginDay();
    void PlaceBoard(const Chessboard& board);
    void ShowOrders();
    Routine Bring(size_t index, size_t item, int propId, Vec3 from);
    // The delivery is taken by value, because the routine outlives the call that started it.
    Routine Serve(size_t index, CarnivalDelivery delivery);
    Routine EndDay(CarnivalDelivery delivery);
    // Takes a reference across its waits, so the row must stay valid until it ends; EndDay awaits
    // it.
    Routine ShowGreatPrize(const DRMergeStageReward& day);
    Routine SwitchDay();

    void OnFinalChestButtonClick();

    Ref<SceneObject> mergeBoardRoot; // what the board is fitted into
    Ref<CarnivalTaskBar> taskBar;
    Ref<CarnivalSupply> supply;
    // The place in this list is the index that SubmitOrder, Serve and Bring use, and the rules get
    // the same one.
    std::vector<Ref<CarnivalOrder>> orders;
    Ref<OrderPropPromptBox> orderPropPromptBox;
    Ref<DelayButton> finalChestButton;
    Ref<NewItemPromptBox> finalChestPromptBox;
    Ref<LocalizedText> finalChestText;
    Ref<BookButton> bookButton;
    Ref<SceneObject> cutMask; // takes all taps while a day ends
    Ref<Puppet> cutRigform;   // celebrates it

    FIELDS(MergeMainMenu_Carnival, MergeMainMenuBase, mergeBoardRoot, taskBar, supply, orders, orderPropPromptBox,
           finalChestButton, finalChestPromptBox, finalChestText, bookButton, cutMask, cutRigform)
};
