#include "game/events/merge/trade/TradeGemProp.h"

#include "game/events/merge/trade/Trade.h"

PROP_KIND(TradeGemProp)

void TradeGemProp::OnClick()
{
    if (IsMaxRank())
        Trade(Activity()).Deal(*this, Board());
}

// A box that was still closed when he had got everything may bring another one.
bool TradeGemProp::WaitsForTap() const
{
    return IsMaxRank() && !Trade(Activity()).IsOver();
}
