#pragma once

#include "game/events/farm/FarmSudokuBoardController.h"
#include "game/events/farm/FarmSudokuProgressBar.h"

// What happens between two boards: the animals cheer, the bar fills, whoever moves in brings presents, and the beds are
// planted anew. All of that was decided before, so that it may break off anywhere; then the next visit goes on with it.
class FarmSudokuWinFlow : public Component {
public:
    void Init(FarmSudokuBoardController& newBoard, FarmSudokuProgressBar& newProgress, SceneObject& newWinBanner);

    Routine Celebrate(int clearedLevel); // the board is solved
    Routine ShowPendingStageReward();    // nothing when there is none
    Routine ReloadBoard();               // the next one turns up in its place

private:
    Routine PlayStageAnimalRewardFlow(const FarmSudokuRewardRow& stage);
    Routine PlayFinalChestFlow(const FarmSudokuRewardRow& stage);

    Ref<FarmSudokuBoardController> board;
    Ref<FarmSudokuProgressBar> progress;
    Ref<SceneObject> winBanner;

    FIELDS(FarmSudokuWinFlow, Component)
};
