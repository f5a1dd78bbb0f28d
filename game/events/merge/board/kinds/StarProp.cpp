#include "game/events/merge/board/kinds/StarProp.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropWorth.h"
#include "game/events/merge/period/ReportOwn.h"

PROP_KIND(StarProp)

void StarProp::OnClick()
{
    if (Worth() < 1)
        return;
    ReportOwn("Merge_Claim_Star", {{"num", Worth()}});
    Board().Pay(*this, {{TotalItemData::Star, Worth()}});
}

void StarProp::AddWorth(PropWorth& worth) const
{
    worth.AddItem(TotalItemData::Star, Worth());
}
