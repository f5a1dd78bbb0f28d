#include "game/events/merge/easter/EggProp.h"

#include "game/events/merge/board/Chessboard.h"

PROP_KIND(EggProp)

void EggProp::OnClick()
{
    filled = EasterPrizes(Tables()).Add(Worth(), Board().Chance());
    Board().ReleaseProp(*this);
}

bool EggProp::WaitsForTap() const
{
    return IsMaxRank() || !Board().GetEmptySquare();
}
