#pragma once

#include "game/events/farm/FarmSudokuHintController.h"
#include "game/ui/Borrower.h"

// Shows new players the way: on their first board a finger points at beds where somebody surely hides, on the second
// one hints are introduced, and the first hint is explained. Later it only helps those who do not find the last animal.
class FarmSudokuTutorialController : public Borrower {
public:
    void Init(FarmSudokuBoardController& newBoard, FarmSudokuHintController& newHint);
    void Prepare(int activityLevel); // hints are there as soon as the player knows them
    void BeginForLevel(int activityLevel);
    void OnCellRevealed();
    void OnHintTargetLocked(FarmSudokuCellPos target);
    void NotifyHintTargetGuideDone(); // the player has found it
    void CleanupOverlays();

protected:
    void EachFrame() override;

private:
    void BeginFirstBoard();
    void ShowLevel2HintUnlock();
    std::optional<FarmSudokuCellPos> SureFind() const;
    void PointAt(std::optional<FarmSudokuCellPos> cell); // none: at nothing
    void PointAgainAfter(float seconds) { untilNext = seconds; }

    Ref<FarmSudokuBoardController> board;
    Ref<FarmSudokuHintController> hint;
    Ref<Puppet> hand;
    bool isFirstBoard = false;
    bool isHintNew = false;
    float untilNext = 0; // seconds without a tap

    FIELDS(FarmSudokuTutorialController, Borrower)
};
