#include "game/events/merge/board/kinds/StarProp.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropWorth.h"

PROP_KIND(StarProp)

void StarProp::OnClick()
{
    if (Worth() > 0)
        Board().Pay(*this, {{TotalItemData::Star, Worth()}});
}

void StarProp::AddWorth(PropWorth& worth) const
{
    worth.AddItem(TotalItemData::Star, Worth());
}
