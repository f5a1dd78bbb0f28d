/*
 * Adds the merge rewards of the main line to a generator, and pays the great prize at the merge
 * instead of at a tap.
 */
#include "game/events/merge/board/kinds/MainLineProp.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/period/MergeActivityBase.h"

PROP_KIND(MainLineProp)

void MainLineProp::OnGeneratedByMerge()
{
    const bool isFirst = RaiseStage(Rank() - 1);
    BringBubble();
    BringExtras(Rank(), isFirst);
    // The first one is paid in any case, later ones only if the kind allows it.
    if (IsGreatPrize() && (isFirst || IsPaidAgain()))
        Board().PayGreatPrize(*this);
}

// The great prize is paid once more to who keeps it until the end.
void MainLineProp::AddWorth(PropWorth& worth) const
{
    GeneratorProp::AddWorth(worth);
    if (IsGreatPrize())
        worth.AddItems(Activity().TakeGreatPrize());
}

void MainLineProp::OnCanGeneratePropsEmpty()
{
    // Unlike other generators, this one ends without a Dig operation.
    Board().ReleaseProp(*this, PropExit::Emptied);
}
