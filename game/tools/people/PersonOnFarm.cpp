/*
 * Taps one bed of the farm puzzle per call, on the board that is open and still has wheat. The
 * hint solver names a bed, and for one kind of hint chance may replace it by another of the same
 * region. While the board's input is locked, Act does nothing and IsWatching is true.
 */
#include "game/tools/people/PersonOnFarm.h"

#include "game/events/farm/FarmSudokuBoardController.h"
#include "game/events/farm/FarmSudokuTaskManager.h"
#include "game/events/farm/puzzle/FarmSudokuHintSolver.h"
#include "game/tools/Finger.h"
#include "game/ui/GameUIComponent.h"

namespace {

// Null: it is not open, or the wheat is used up.
const FarmSudokuBoardController* Board()
{
    const UIForm* farm = GameManager::UI().GetUIForm("FarmSudokuMenu");
    const auto* board = farm && farm->IsActiveInTree() ? farm->GetBelow<FarmSudokuBoardController>() : nullptr;
    return board && board->HasBoard() && FarmSudokuTaskManager::Wheat() > 0 ? board : nullptr;
}

} // namespace

bool PersonOnFarm::IsWatching()
{
    return Board() && Board()->InputLocked();
}

bool PersonOnFarm::Act()
{
    constexpr float Luckless = 0.3f;
    const FarmSudokuBoardController* controller = Board();
    if (!controller || controller->InputLocked())
        return false;
    const FarmSudokuBoard& board = controller->Board();
    const auto sure = FarmSudokuHintSolver::Find(board);
    if (!sure)
        return false;
    FarmSudokuCellPos bed = sure->target;
    // In three of ten such cases the hint is not followed. The loop doesn't stop at the first
    // match, so the last unexplored bed of the region is taken, which may be the hinted one
    // itself.
    if (sure->mode == FarmSudokuHintSolver::HintMode::RegionEliminate && random.Chance(Luckless))
        for (size_t i = 0; i < board.States().size(); ++i)
            if (const FarmSudokuCellPos other = board.Level().CellAt(i);
                board.IsUnexplored(other) && board.Level().RegionAt(other) == board.Level().RegionAt(sure->target))
                bed = other;
    const FarmSudokuCellView& view = controller->View().Cell(bed);
    if (!Finger::Reaches(view))
        return false;
    Finger::Tap(view);
    return true;
}
