/*
 * Spends a tapped egg's worth on presents through EasterPrizes and keeps the completed ones for
 * the menu to show.
 */
#include "game/events/merge/easter/EggProp.h"

#include "game/events/merge/board/Chessboard.h"
#include "game/events/merge/board/PropWorth.h"

PROP_KIND(EggProp)

void EggProp::OnClick()
{
    // Set before the egg is released, because the menu reads Filled() as it leaves.
    filled = EasterPrizes(Tables()).Add(Worth(), Board().Chance());
    Board().ReleaseProp(*this);
}

void EggProp::AddWorth(PropWorth& worth) const
{
    Random chance = Random::FromEntropy();
    // Fill saves the new progress, so eggs asked one after the other add up.
    for (const DREasterReward* row : EasterPrizes(Tables()).Fill(Worth(), chance))
        worth.AddItems(row->Rewards());
}

bool EggProp::WaitsForTap() const
{
    return IsMaxRank() || !Board().GetEmptySquare();
}
