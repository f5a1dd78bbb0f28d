/*
 * Moves a guide finger on and off over a bed, and brings up the rules and the introduction of
 * hints. BeginForLevel works out which first-time case applies, hides the finger and sets the
 * wait; after that EachFrame counts untilNext down and toggles the finger whenever it runs out. A
 * revealed cell hides the finger and starts the wait again. Init has to come before Prepare and
 * BeginForLevel, as both use the hint controller it stores.
 */
#include "game/events/farm/FarmSudokuTutorialController.h"

#include "engine/core/Clock.h"
#include "game/events/farm/FarmSudokuElementUnlockPanel.h"
#include "game/events/farm/FarmSudokuModel.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/farm/puzzle/FarmSudokuHintSolver.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

COMPONENT(FarmSudokuTutorialController)

namespace {

constexpr float FingerSeconds = 3.8f; // two taps of it
constexpr float BetweenHelps = 5, LastAnimalFingerIdleSeconds = 10;

FarmSudokuModel& Model()
{
    return FarmSudokuModel::Instance();
}

} // namespace

void FarmSudokuTutorialController::Init(FarmSudokuBoardController& newBoard, FarmSudokuHintController& newHint)
{
    board = newBoard;
    hint = newHint;
}

void FarmSudokuTutorialController::Prepare(int activityLevel)
{
    isFirstBoard = activityLevel == 1 && !Model().Data.knowsFarm;
    isHintNew = activityLevel == 2 && !Model().Data.showedLevel2HintUnlock;
    const bool isBought = FarmSudokuTaskManager::HintProps() > 0; // before they are introduced
    // With knowsFarm unset, level 1 hides the hints at 0 props and shows them at 1.
    hint->SetVisible((!isFirstBoard && !isHintNew) || isBought);
    hint->RefreshBadge();
}

void FarmSudokuTutorialController::BeginForLevel(int activityLevel)
{
    Prepare(activityLevel);
    PointAt(std::nullopt);
    PointAgainAfter(LastAnimalFingerIdleSeconds);
    if (isFirstBoard)
        BeginFirstBoard();
    else if (isHintNew)
        ShowLevel2HintUnlock();
}

// The rules come once in a life.
void FarmSudokuTutorialController::BeginFirstBoard()
{
    const Action pointNow = WhileAlive(this, [this] { PointAgainAfter(0); });
    if (!Model().Set(Model().Data.showedLevel1Guide, true))
        return pointNow();
    // Five seconds pass meanwhile, and pointNow cuts what is left of them to 0. The finger still
    // comes if that callback never does.
    PointAgainAfter(BetweenHelps);
    ShowThen("FarmSudokuRules", pointNow);
}

void FarmSudokuTutorialController::ShowLevel2HintUnlock()
{
    const Action isTaken = WhileAlive(this, [this] {
        FarmSudokuTaskManager::GrantLevel2HintUnlock(); // also when nothing could be shown
        hint->SetVisible(true);
        hint->RefreshBadge();
    });
    GameManager::UI().ShowUIForm<FarmSudokuElementUnlockPanel>(
        {.target = Ref<SceneObject>(hint->HintButtonRoot()), .onTaken = isTaken}, nullptr, isTaken);
}

void FarmSudokuTutorialController::OnCellRevealed()
{
    PointAt(std::nullopt);
    // A wait of 0 lets the next unblocked frame point again.
    PointAgainAfter(isFirstBoard ? 0 : LastAnimalFingerIdleSeconds);
}

void FarmSudokuTutorialController::OnHintTargetLocked(FarmSudokuCellPos target)
{
    // EachFrame returns early while the board has a hint, so it does not toggle this finger away.
    if (!Model().Data.showedHintCellFingerGuide)
        PointAt(target);
}

void FarmSudokuTutorialController::NotifyHintTargetGuideDone()
{
    Model().Set(Model().Data.showedHintCellFingerGuide, true);
}

// On the first board whoever must be there, on all others the last one.
std::optional<FarmSudokuCellPos> FarmSudokuTutorialController::SureFind() const
{
    if (!isFirstBoard) {
        // Three hidden animals give nothing, a single one gives its cell.
        const std::vector<FarmSudokuCellPos> hidden = board->Board().Hidden();
        return hidden.size() == 1 ? std::optional(hidden.front()) : std::nullopt;
    }
    const auto found = FarmSudokuHintSolver::Find(board->Board());
    return found ? std::optional(found->target) : std::nullopt;
}

void FarmSudokuTutorialController::EachFrame()
{
    // Blocked frames do not count towards the wait. HasBoard must hold before SureFind reads the
    // board.
    if (!board || !board->HasBoard() || board->InputLocked() || board->HasHint())
        return;
    untilNext -= Clock::Get().UnscaledDelta();
    if (untilNext > 0)
        return;
    const bool wasShown = hand && hand->IsActive();
    PointAt(wasShown ? std::nullopt : SureFind());
    // On the first board the finger stays for 3.8 seconds, is gone for 5 and comes back; on others
    // it is gone for 10. When SureFind has nothing, the finger stays hidden and the next try
    // follows after 3.8 seconds.
    PointAgainAfter(!wasShown ? FingerSeconds : isFirstBoard ? BetweenHelps : LastAnimalFingerIdleSeconds);
}

void FarmSudokuTutorialController::PointAt(std::optional<FarmSudokuCellPos> cell)
{
    // Made on first use and then kept. If that fails, this call does nothing and the next one
    // tries again.
    if (!hand) {
        SceneObject* made = InstantiateSync("SimpleGuideFinger", this);
        hand = made ? made->Get<Puppet>() : nullptr;
    }
    if (!hand)
        return;
    hand->SetActive(cell.has_value());
    if (!cell)
        return;
    hand->SetWorldPosition(board->View().Cell(*cell).WorldPosition());
    hand->SetClip("03", true);
}

void FarmSudokuTutorialController::CleanupOverlays()
{
    GiveBack();
    for (const char* form : {"FarmSudokuRules", "FarmSudokuElementUnlockPanel"})
        if (GameManager::UI().IsShown(form))
            GameManager::UI().HideUIForm(form);
}
