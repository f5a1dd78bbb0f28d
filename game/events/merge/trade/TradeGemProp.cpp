#include "game/events/merge/trade/TradeGemProp.h"

#include "game/events/merge/trade/Trade.h"

PROP_KIND(TradeGemProp)

void TradeGemProp::OnClick()
{
    if (IsMaxRank())
        Trade(Activity()).Deal(*this, Board());
}
