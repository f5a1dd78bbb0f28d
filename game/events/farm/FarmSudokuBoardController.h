#pragma once

#include "game/events/farm/FarmSudokuBoardView.h"
#include "game/events/farm/FarmSudokuCoinFlyer.h"

#include <optional>

// Where the player looks for the animals. Each tap changes the board and the record at once; what follows is only
// shown, and may be interrupted at any time.
class FarmSudokuBoardController : public Component {
public:
    // What the screen makes of it.
    std::function<void()> onWheatChanged;
    std::function<void()> onWheatEmpty;
    std::function<void(FarmSudokuCellPos cell)> onCellRevealed;
    std::function<void()> onHintTaken;
    std::function<void(int activityLevel)> onLevelCleared; // after the last one has said hello

    void Init(FarmSudokuCoinFlyer& newCoinFlyer) { coinFlyer = newCoinFlyer; }

    // The next board, as it was left or new. False: it is still being made.
    bool TryPrepare();
    void Plant();     // it, in place of what is seen
    void BeginPlay(); // the player may tap; once for each board
    void Rest();

    const FarmSudokuBoard& Board() const { return *board; }
    FarmSudokuBoardView& View() const { return *boardScaleRoot; }
    bool HasBoard() const { return board.has_value(); }
    bool IsCurrent() const; // it is the one to be solved next
    bool InputLocked() const { return !isPlaying || isMarking || isHintOnItsWay; }
    bool HasHint() const { return hintTarget.has_value(); }

    void NotifyPlayerInteract() { idleSeconds = 0; } // nobody looks around for a while
    void MarkRedXNoCoin(FarmSudokuCellPos cell);     // shows for free that nobody is there

    // --- A hint
    Routine CoWaveHintSpotlightGrayX(FarmSudokuCellPos target); // what that animal rules out
    void SetRitualInputLock(bool isLocked) { isHintOnItsWay = isLocked; }
    void SetHintLock(FarmSudokuCellPos target) { hintTarget = target; } // nobody else can be tapped
    void RevealHintTarget();

protected:
    void EachFrame() override;

private:
    void HandleClick(FarmSudokuCellPos cell);
    void RevealCell(FarmSudokuCellPos cell);
    Routine ShowFound(FarmSudokuCellPos cell, FarmSudokuBoard::Look look);
    void ShowMiss(FarmSudokuCellPos cell);
    Routine MarkRings(FarmSudokuCellPos middle, std::vector<FarmSudokuCellPos> cells, float seconds, bool isPaid);
    Routine PraiseAfter(Tween leap, FarmSudokuCellPos cell, std::string term);
    void HidePraise();
    void LetSomebodyLookAround(const FarmSudokuAnimalView* but = nullptr);
    void ReportWin();

    Ref<FarmSudokuBoardView> boardScaleRoot;
    Ref<FarmSudokuCoinFlyer> coinFlyer; // which lies over everything

    std::optional<FarmSudokuBoard> board;
    int sessionActivityLevel = 0; // its number
    std::optional<FarmSudokuCellPos> hintTarget;
    bool isPlaying = false;
    bool isMarking = false;
    bool isHintOnItsWay = false;
    Ref<SceneObject> lastPraise; // it may still be seen
    float idleSeconds = 0;
    int moves = 0;
    double startTime = 0;

    FIELDS(FarmSudokuBoardController, Component, boardScaleRoot)
};
