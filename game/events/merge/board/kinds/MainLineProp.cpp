#include "game/events/merge/board/kinds/MainLineProp.h"

#include "game/events/merge/board/Chessboard.h"

PROP_KIND(MainLineProp)

void MainLineProp::OnGeneratedByMerge()
{
    const bool isFirst = RaiseStage(Rank() - 1);
    BringBubble();
    BringExtras(Rank(), isFirst);
    if (IsGreatPrize() && (isFirst || IsPaidAgain()))
        Board().PayGreatPrize(*this);
}

// What it gives belongs onto the board, not into the bag.
void MainLineProp::OnClick()
{
    if (WaitsForTap() && !Board().GetEmptySquare())
        return Board().Tell(&ChessboardWitness::OnBoardIsFull);
    GeneratorProp::OnClick();
}

void MainLineProp::OnCanGeneratePropsEmpty()
{
    Board().ReleaseProp(*this, PropExit::Emptied);
}
