/*
 * Runs the fair's screen on top of the board rules. An order is first settled by the rules, and
 * the routines then show what has already happened: things fly to the guest, the bar fills, and
 * either the guest makes room for the next one or the day ends. The end of a day leads through its
 * prizes into a new board, for which the same set-up runs as on opening. The mask goes up when an
 * ending starts and comes down as the last step of the switch, and the screen counts as busy in
 * between.
 */
#include "game/events/merge/carnival/screen/MergeMainMenu_Carnival.h"

#include "engine/ui/Pointer.h"
#include "game/events/common/ShowPrizes.h"
#include "game/events/merge/carnival/board/CarnivalHint.h"
#include "game/events/merge/carnival/screen/FakeFlyProp.h"
#include "game/events/merge/carnival/screen/MainLinePropView_Carnival.h"
#include "game/events/merge/popups/MergeFinishMenu.h"
#include "game/events/merge/screen/LoadBoard.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/ui/GameUIComponent.h"

FORM(MergeMainMenu_Carnival)

// --- Its life

void MergeMainMenu_Carnival::OnInit(const Value& userData)
{
    CarnivalStage::Enter();
    Hints().Patience = 3; // guests wait
    // SwitchDay moves both of these sideways. If the screen closes in the middle of it, they would
    // still be outside or under way on the next opening, so their tweens stop and x returns to 0.
    for (SceneObject* each : {mergeBoardRoot.Get(), &supply->Stalls()}) {
        each->KillTweens();
        each->SetPosition({0, each->Position().y});
    }
    MergeMainMenuBase::OnInit(userData);
    cutMask->SetActive(false);
    cutRigform->SetActive(false);
    finalChestPromptBox->HidePromptBox();
    orderPropPromptBox->Hide();
    finalChestButton->OnInit([this] { OnFinalChestButtonClick(); });
    bookButton->Begin(*this);
    BeginDay();
}

void MergeMainMenu_Carnival::BeginDay()
{
    // The new board has to be in place before this, because the stage and the orders are read from
    // it. That is why SwitchDay calls SwitchBoard first.
    supply->Begin(*this);
    taskBar->RefreshTask(Fair().Stage());
    for (size_t i = 0; i < orders.size(); ++i)
        orders[i]->Begin(*this, i);
    ShowOrders();
}

void MergeMainMenu_Carnival::OnShow()
{
    MergeMainMenuBase::OnShow();
    ShowOrders();
    // A day can be full already when the screen appears. It then gets the same ending as after an
    // order, only without flights.
    if (std::optional<CarnivalDelivery> delivery = Fair().EndFullDay()) {
        cutMask->SetActive(true);
        Start(EndDay(std::move(*delivery)));
    }
}

void MergeMainMenu_Carnival::OnUpdate(float elapseSeconds, float realElapseSeconds)
{
    MergeMainMenuBase::OnUpdate(elapseSeconds, realElapseSeconds);
    if (!Pointer::Get().WentDown())
        return;
    finalChestPromptBox->HidePromptBox();
    orderPropPromptBox->Hide();
}

// Whatever was still to be shown has happened all the same.
void MergeMainMenu_Carnival::OnRelease()
{
    // Routines stop first, so that none of them goes on with orders or a supply that have been
    // ended.
    StopRoutines();
    for (const Ref<CarnivalOrder>& order : orders)
        order->End();
    supply->End();
    MergeMainMenuBase::OnRelease();
}

bool MergeMainMenu_Carnival::IsBusy() const
{
    return MergeMainMenuBase::IsBusy() || cutMask->IsActive() ||
           std::ranges::any_of(orders, [](const Ref<CarnivalOrder>& order) { return order->IsServed(); });
}

// --- Its board

std::unique_ptr<Chessboard> MergeMainMenu_Carnival::MakeBoard(const MergeActivityBase& activity)
{
    auto board = std::make_unique<CarnivalChessboard>(activity);
    board->Begin();
    // The board is handed over directly, since it belongs to the screen only once this method has
    // returned it.
    PlaceBoard(*board);
    return board;
}

// Each day has one of its own size.
void MergeMainMenu_Carnival::PlaceBoard(const Chessboard& board)
{
    // A board of 7 rows and 6 columns loads MergeBoard_Carnival_7x6, so every size in use needs a
    // board by such a name.
    const std::string name = "MergeBoard_Carnival_" + std::to_string(board.Rows()) + "x" + std::to_string(board.Cols());
    m_MergeBoard = &LoadBoard(name, *mergeBoardRoot);
    // The tray just loaded is taken to be the last child, so nothing may be added to the root
    // between these two lines.
    SceneObject& tray = *mergeBoardRoot->Children().back();
    const Vec2 room = mergeBoardRoot->Size(), size = tray.Size();
    // The smaller ratio fits both ways: a tray of 1000 x 1200 in a room of 900 x 900 gets min(0.9,
    // 0.75) = 0.75. A tray smaller than the room is enlarged.
    tray.SetScale(std::min(room.x / size.x, room.y / size.y));
}

void MergeMainMenu_Carnival::OnBoardChanged()
{
    constexpr float UntilLanded = 0.4f;
    After(UntilLanded, [this] { ShowOrders(); });
}

void MergeMainMenu_Carnival::OnPropTapped(Prop& prop, bool wasSelected)
{
    if (prop.IsPetrified())
        ShowWeakHint("Merge.Locked");
    MergeMainMenuBase::OnPropTapped(prop, wasSelected);
}

bool MergeMainMenu_Carnival::ShowPropHint()
{
    // The rules pick the next useful step, and the kind tells which fields of the hint may be
    // read: both props for a merge, the first one for a tap, the line for a stall. The result is
    // true even if there is nothing to point at.
    const CarnivalHint hint = CarnivalHint::For(Fair());
    switch (hint.What) {
    case CarnivalHint::Kind::Merge:
        Hints().ShowPair(*hint.First, *hint.Second);
        break;
    case CarnivalHint::Kind::ClaimChest:
        ShowFingerAnim(supply->ChestPlace());
        break;
    case CarnivalHint::Kind::Tap:
        ShowFingerAnim(Board().WorldPlaceOf(*hint.First->GetSquare()));
        break;
    case CarnivalHint::Kind::Buy:
        ShowFingerAnim(supply->StallPlace(hint.Line));
        break;
    case CarnivalHint::Kind::Withdraw:
        ShowFingerAnim(supply->StoragePlace());
        break;
    case CarnivalHint::Kind::Nothing:
        break;
    }
    return true;
}

// --- Orders

void MergeMainMenu_Carnival::ShowOrders()
{
    if (!Board().IsThere() || Fair().IsOver()) // it may have closed meanwhile
        return;
    for (const Ref<CarnivalOrder>& order : orders)
        order->Refresh();
    // Props without a view, or with a view of another class, fail the cast and are passed over.
    for (const Prop* prop : Rules().GetProps())
        if (auto* view = dynamic_cast<MainLinePropView_Carnival*>(prop->View.Get()))
            view->ShowWanted(Fair().GetPropRequirementState(prop->PropId()));
    supply->RefreshChest();
}

void MergeMainMenu_Carnival::SubmitOrder(size_t index)
{
    // A second tap on an order that is still being served must not hand it in again.
    if (orders[index]->IsServed())
        return;
    std::optional<CarnivalDelivery> delivery = Fair().SubmitOrder(index);
    if (!delivery)
        return ShowOrders(); // something of it has gone
    orders[index]->Serve();
    // Finished has to be read here, before the delivery is moved into the routine.
    cutMask->SetActive(delivery->Finished);
    Start(Serve(index, std::move(*delivery)));
}

Routine MergeMainMenu_Carnival::Bring(size_t index, size_t item, int propId, Vec3 from)
{
    const Ref<CarnivalWish> wish(orders[index]->Wish(item));
    // If no flying thing can be made, the wish receives its item at once, and the order still gets
    // through.
    if (SceneObject* thing = InstantiateSync("FakeFlyProp", m_EffectRoot.Get())) {
        thing->SetWorldPosition(from);
        co_await thing->Get<FakeFlyProp>()->Fly(Activity().PictureOf(propId), wish->WorldPosition());
    }
    wish->Receive();
}

Routine MergeMainMenu_Carnival::Serve(size_t index, CarnivalDelivery delivery)
{
    SoundExtension::PlayAudio("SFX_Carnival_Merge_Activate_Order");
    std::vector<RunningRoutine> underWay;
    for (size_t i = 0; i < delivery.Items.size(); ++i) {
        const CarnivalDelivery::Item& item = delivery.Items[i];
        // An item without a square comes out of the storage. The flights start together and may
        // take different times, hence the wait for all of them below.
        underWay.push_back(
            Start(Bring(index, i, item.PropId, item.From ? Board().WorldPlaceOf(*item.From) : supply->StoragePlace())));
    }
    if (!delivery.Finished) // else it would count what the day has brought before that is seen
        supply->Refresh();
    co_await Until([underWay] { return std::ranges::none_of(underWay, &RunningRoutine::IsRunning); });
    if (delivery.Finished) {
        co_await EndDay(std::move(delivery));
    } else {
        if (Fair().IsOver())
            co_return; // another guest has ended the day
        // The progress is read after the flights, so it may already include another order that was
        // handed in meanwhile.
        taskBar->Fill(CarnivalStageProgress.Get());
        co_await orders[index]->Leave();
        co_await orders[index]->Come();
    }
}

// --- From one day to the next

Routine MergeMainMenu_Carnival::EndDay(CarnivalDelivery delivery)
{
    constexpr float UntilSeen = 0.6f;
    // Finished must be set: both callers start this for a full day only.
    const DRMergeStageReward& day = *delivery.Finished;
    co_await taskBar->Fill(day.TargetNum);
    if (day.Id == CarnivalStage::Last) {
        co_await ShowGreatPrize(day);
    } else {
        co_await taskBar->Reward().ShowRewardGetAnim(this);
        co_await Seconds(UntilSeen);
    }
    // These squares belong to the old board, so this has to come before SwitchDay replaces it. A
    // square whose prop or view is gone still sends its light to the storage.
    for (const Square* square : delivery.Kept) {
        if (const Prop* kept = square->FilledProp; kept && kept->View)
            kept->View->Leave(PropExit::PutAway);
        ShowShiningFlyEffect(Board().WorldPlaceOf(*square), supply->StoragePlace(), [this] { supply->Refresh(); });
    }
    co_await SwitchDay();
}

Routine MergeMainMenu_Carnival::ShowGreatPrize(const DRMergeStageReward& day)
{
    taskBar->Reward().Burst();
    // The two are awaited in turn, so the board does not change before both are through.
    co_await ShowPrizes(RewardPanelType::CarnivalChestRewardPanel, day.Rewards());
    co_await MergeFinishMenu::Celebrate(Activity());
}

// The old board leaves on one side, and the new one comes in on the other.
Routine MergeMainMenu_Carnival::SwitchDay()
{
    constexpr float Outside = 1300, UntilKept = 0.5f, UntilCheered = 0.2f, LeaveTime = 0.4f, Rest = 0.9f;
    constexpr float ComeTime = 0.5f;
    SceneObject* const moved[] = {mergeBoardRoot.Get(), &supply->Stalls()};
    const auto scaleOrders = [this](float scale, float delay, float time, Ease ease) {
        for (const Ref<CarnivalOrder>& order : orders)
            order->ScaleTo(scale, time).Delay(delay).Ease(ease);
    };
    Board().SelectProp(nullptr);
    co_await Seconds(UntilKept);
    SoundExtension::PlayAudio("SFX_Carnival_Merge_ActiveReward_Celebrate");
    cutRigform->SetActive(true);
    cutRigform->SetClip("active", false, {.onComplete = [this] { cutRigform->SetActive(false); }});
    co_await Seconds(UntilCheered);
    // A delay of 0.1 and a time of 0.3 end together with the board's LeaveTime of 0.4, so
    // everything is gone when the boards are switched.
    scaleOrders(0, 0.1f, 0.3f, Ease::InBack);
    for (SceneObject* each : moved)
        each->MoveXTo(-Outside, LeaveTime).Ease(Ease::InBack);
    co_await Seconds(LeaveTime);

    // BeginDay begins the supply again, so the old day's has to end first.
    supply->End();
    const bool isThere = Guarded("MergeMainMenu_Carnival", [this] {
        SwitchBoard();
        BeginDay();
    });
    // Without a new board the screen closes, as it would otherwise stay empty behind its mask.
    if (!isThere)
        co_return OnClose();
    // BeginDay has just set up the new guests; they stay at nothing until they grow in below.
    for (const Ref<CarnivalOrder>& order : orders)
        order->SetScale(0);
    // From -1300 to 1300 in one step, while out of view, so that the new board enters from the
    // other side.
    for (SceneObject* each : moved)
        each->SetPosition({Outside, each->Position().y});
    co_await Seconds(Rest);

    SoundExtension::PlayAudio("SFX_Carnival_Merge_Refresh_Chessboard");
    // The orders are full-sized after 0.3 + 0.4 = 0.7 seconds, 0.2 after the board has arrived and
    // the mask has gone.
    scaleOrders(1, 0.3f, 0.4f, Ease::OutBack);
    for (SceneObject* each : moved)
        each->MoveXTo(0, ComeTime).Ease(Ease::OutBack);
    co_await Seconds(ComeTime);
    cutMask->SetActive(false);
}

// --- The great chest

void MergeMainMenu_Carnival::OnFinalChestButtonClick()
{
    finalChestText->SetTerm(Fair().Stage().IsBonus() ? "Carnival.BonusStage" : "Carnival.After ten days");
    ShowItems(*finalChestPromptBox, PromptBoxShowDirection::Down, Fair().Stage().GreatTask().Rewards(),
              finalChestButton->WorldPosition());
}
