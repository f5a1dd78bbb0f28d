/*
 * Runs a visit to the farm and lets its parts talk to each other through callbacks wired once in
 * OnInit. Each showing goes through Reload, which puts everything to rest and starts GoOn: prizes
 * still owed first, then the board, then play. The last animal of a board locks the form, Win
 * celebrates and brings the next board, and BeginPlay unlocks it again. The flag isBusy is shared
 * by these routines and OnClose, so each path that ends or goes on has to clear it.
 */
#include "game/events/farm/FarmSudokuMenu.h"

#include "engine/ui/Pointer.h"
#include "game/data/PlayerDataComponent.h"
#include "game/events/farm/FarmSudokuForms.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/flow/ProcedureMap.h"
#include "game/framework/sound/SoundExtension.h"
#include "game/rewards/FlyReceivers.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/UIExtension.h"

FORM(FarmSudokuMenu)

void FarmSudokuMenu::OnInit(const Value& userData)
{
    FarmSudokuTaskManager::GiveHintBack(); // of a visit that broke off
    SubscribeEvent(&FarmSudokuMenu::OnPaidLater);
    receiver = FlyReceivers::RegisterItemFlyReceiver(*this);
    tipButton->OnInit([] { GameManager::UI().ShowUIForm("FarmSudokuRules"); });
    clockBar->ShowTimeUntil(FarmSudokuTaskManager::EndTime());
    // Comes before RefreshHud, which already reaches into the hint controller.
    WireRuntime();
    RefreshHud();
}

// The board is set up first, since the win flow, the hints and the tutorial are all handed it.
void FarmSudokuMenu::WireRuntime()
{
    board->Init(*coinFlyer);
    progress->Init(*itemPromptBox);
    winFlow->Init(*board, *progress, *winBanner);
    hintController->Init(*board, *guideRoot, *blackRoot);
    tutorial->Init(*board, *hintController);

    board->onWheatChanged = [this] { RefreshHud(); };
    board->onWheatEmpty = [this] { OnWheatEmpty(); };
    board->onCellRevealed = [this](FarmSudokuCellPos) {
        tutorial->OnCellRevealed();
        // Asked after each animal: only the one that solves the board locks the form, and it stays
        // locked until Win is through.
        SetBusy(board->Board().IsSolved());
    };
    board->onHintTaken = [this] {
        tutorial->NotifyHintTargetGuideDone();
        hintController->CloseMask();
    };
    board->onLevelCleared = [this](int clearedLevel) { Start(Win(clearedLevel)); };
    hintController->onHudRefresh = [this] { RefreshHud(); };
    hintController->onHintLocked = [this](FarmSudokuCellPos target) { tutorial->OnHintTargetLocked(target); };
}

void FarmSudokuMenu::OnShow()
{
    SoundExtension::PlayMusic("BGM_Viravova");
    Reload();
}

// Stops a GoOn or Win that is still running before it starts another, so that two never work on
// the same board.
void FarmSudokuMenu::Reload()
{
    Rest();
    hintController->Wake();
    Start(GoOn());
}

// Wherever the last visit broke off.
Routine FarmSudokuMenu::GoOn()
{
    // Prizes of a finished stage must not be interrupted, so the form can't be left until they are
    // shown.
    SetBusy(true);
    RefreshHud();
    progress->Refresh();
    tutorial->Prepare(FarmSudokuTaskManager::ActivityLevel());
    board->View().SetActive(false);
    co_await winFlow->ShowPendingStageReward();
    // Unlocked before the wait for the board, so that the player can leave while it is still being
    // made. OnClose needs it as well: it does nothing while the form is busy.
    SetBusy(false);
    if (FarmSudokuTaskManager::HasClearedAll())
        co_return OnClose();
    co_await Until([this] { return board->TryPrepare(); });
    // The wait may also end without a board; then there is nothing to plant and the farm stays
    // empty.
    if (!board->HasBoard())
        co_return;
    board->Plant();
    co_await board->View().PlayBoardIntroReveal();
    BeginPlay();
}

// Starts with the form locked by the last reveal. After the last level it unlocks and closes;
// otherwise BeginPlay unlocks once the new board is there.
Routine FarmSudokuMenu::Win(int clearedLevel)
{
    co_await winFlow->Celebrate(clearedLevel);
    if (FarmSudokuTaskManager::HasClearedAll()) {
        SetBusy(false);
        co_return OnClose();
    }
    co_await winFlow->ReloadBoard();
    progress->Refresh();
    BeginPlay();
}

void FarmSudokuMenu::BeginPlay()
{
    SetBusy(false);
    board->BeginPlay();
    tutorial->BeginForLevel(FarmSudokuTaskManager::ActivityLevel());
}

// Nothing else opens over it.
void FarmSudokuMenu::SetBusy(bool is)
{
    // Body stops the taps, while the flag stops OnClose, which can be called without a tap on
    // Body.
    isBusy = is;
    Body->SetInteractable(!is);
}

void FarmSudokuMenu::OnWheatEmpty()
{
    // Once the weekend is over, levels bring no wheat, so the panel that sends the player to one
    // is not offered.
    if (FarmSudokuTaskManager::IsEndTimeExpired())
        UIExtension::ShowWeakHint("Viravova.Not enough wheat!");
    else
        GameManager::UI().ShowUIForm("FarmSudokuPlayLevelPanel");
}

void FarmSudokuMenu::OnUpdate(float, float)
{
    // A tap anywhere puts the prize preview away.
    if (Pointer::Get().WentDown() && itemPromptBox->IsActive())
        itemPromptBox->HidePromptBox();
    FarmSudokuForms::CloseStaleFarmUiAfterCycleSettle();
}

// --- Leaving

// A hint that waits is taken first, and nobody leaves in the midst of a celebration.
void FarmSudokuMenu::OnClose()
{
    if (isBusy)
        return;
    // With a hint locked on the board, closing reveals its animal and the form stays open. While
    // the lamp is still on its way there is no target yet, and the call does nothing.
    if (hintController->IsUnderWay())
        return board->HasHint() ? board->RevealHintTarget() : void();
    if (FarmSudokuTaskManager::ShouldSettleOnMenuClose())
        GoOnTo("FarmSudokuEndPanel");
    else
        GameManager::UI().HideUIForm(this);
}

// Routines stop first, so that none goes on with parts that are being put away below. Both Reload
// and OnHide use it.
void FarmSudokuMenu::Rest()
{
    StopRoutines();
    hintController->Rest();
    board->Rest();
    tutorial->CleanupOverlays();
    winBanner->SetActive(false);
}

void FarmSudokuMenu::OnHide()
{
    Rest();
    SoundExtension::PlayMusic(GameManager::PlayerData().BGMusicName());
}

void FarmSudokuMenu::OnRelease()
{
    receiver = {};
}

// --- What the player has

void FarmSudokuMenu::RefreshHud()
{
    wheatLabel->SetNumber(FarmSudokuTaskManager::Wheat());
    hintController->RefreshBadge();
}

// Whatever is neither hint nor wheat goes to the coins. The flight's goal and the pop on arrival
// both come from here, so they agree.
Placed& FarmSudokuMenu::TargetOf(const TotalItemData& type) const
{
    if (type == TotalItemData::FarmSudoHint)
        return hintController->HintButtonRoot();
    return type == TotalItemData::FarmSudoWheat ? *wheatImage : *coinBar;
}

// It is about to fly in, unless the map has opened the farm by itself: then it is shown only after it.
void FarmSudokuMenu::OnPaidLater(const PaidLaterEventArgs&)
{
    // Once the map has arrived, the number waits for OnFlyEnd and doesn't run ahead of the items
    // in the air.
    if (!ProcedureMap::HasArrived())
        RefreshHud();
}

// Whoever buys hints before they are introduced may use them.
void FarmSudokuMenu::ShowForItem(const TotalItemData& type)
{
    if (type == TotalItemData::FarmSudoHint)
        hintController->SetVisible(true);
}

void FarmSudokuMenu::OnFlyHit(const TotalItemData& type)
{
    // Only the pop; hits leave the numbers alone until the flight ends.
    TargetOf(type).Pop();
}

void FarmSudokuMenu::OnFlyEnd(const TotalItemData&)
{
    RefreshHud();
}
