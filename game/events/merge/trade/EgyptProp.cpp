/*
 * A merge raises the stage to the new rank less one, so rank 3 gives 2, and the extras depend on
 * whether that was a first.
 */
#include "game/events/merge/trade/EgyptProp.h"

#include "game/framework/Analytics.h"

PROP_KIND(EgyptProp)

void EgyptProp::OnGeneratedByMerge()
{
    const bool isFirst = RaiseStage(Rank() - 1);
    BringBubble();
    BringExtras(Rank(), isFirst);
    if (IsMaxRank())
        Analytics::Record("Merge_Get_Final_Box");
}
