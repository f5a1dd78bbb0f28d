/*
 * Raises the stage and brings extras when a merge makes such a prop, and pays the great prize on a
 * tap. Other ranks ignore taps.
 */
#include "game/events/merge/board/kinds/DefaultProp.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/data/MergeTables.h"
#include "game/events/merge/period/MergeActivityBase.h"

PROP_KIND(DefaultProp)

void DefaultProp::OnGeneratedByMerge()
{
    // Stages run one behind ranks: making rank 5 reaches stage 4.
    const bool isFirst = RaiseStage(Rank() - 1);
    BringBubble();
    BringExtras(Rank(), isFirst);
}

void DefaultProp::OnClick()
{
    if (!IsGreatPrize())
        return;
    Board().PayGreatPrize(*this);
    Board().ReleaseProp(*this);
}

void DefaultProp::AddWorth(PropWorth& worth) const
{
    if (IsGreatPrize())
        worth.AddItems(Activity().TakeGreatPrize());
}
