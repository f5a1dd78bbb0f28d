/*
 * Fades the bar in for coins and out a second after they land; one handle holds both the wait and
 * the fade-out, so new coins cancel either.
 */
#include "game/events/merge/screen/MergeCoinBar.h"

FORM(MergeCoinBar)

void MergeCoinBar::ShowForCoins()
{
    hiding.Kill();
    FadeTo(1, 0.15f);
}

void MergeCoinBar::OnCoinFlyEnd()
{
    constexpr float Longer = 1;
    hiding.Kill();
    hiding = After(Longer, [this] { hiding = FadeTo(0, 0.3f); });
}
