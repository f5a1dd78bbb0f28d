#pragma once

#include "engine/render/Group.h"
#include "game/events/farm/FarmSudokuCellView.h"

// The beds of a board, and how they come and go: they pop up in a wave, or turn over like cards.
class FarmSudokuBoardView : public Component {
public:
    using Tapped = std::function<void(FarmSudokuCellPos cell)>;

    void Plant(const FarmSudokuBoard& newBoard, const Tapped& tapped); // it stays where it is as long as it is shown
    void ShowCardBacks();                                              // they lie on it until they are turned over

    FarmSudokuCellView& Cell(FarmSudokuCellPos cell) const { return *cells[board->Level().IndexOf(cell)]; }
    std::vector<FarmSudokuAnimalView*> Animals() const; // those who were found

    Routine PlayBoardIntroReveal();
    Routine PlayFlipAllToCardBacks();
    Routine PlayFlipAllToFace();
    Routine PlayBoardSizeBounce();
    void Settle(); // all of it stands still, and where it belongs

private:
    template <class Visit> void ForEachCell(Visit visit) const;
    void ShowFace(FarmSudokuCellPos cell) const;
    int LastDiagonal() const { return 2 * board->Size() - 2; }
    Routine Flip(float seconds, float apart, bool isRising, std::function<void(FarmSudokuCellPos cell)> swap);

    Ref<Group> BgImageRoot;
    Ref<SceneObject> boardRoot;
    std::vector<Ref<FarmSudokuCellView>> cells; // row by row
    const FarmSudokuBoard* board = nullptr;

    FIELDS(FarmSudokuBoardView, Component, BgImageRoot, boardRoot)
};
