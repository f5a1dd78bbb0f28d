#include "game/events/merge/screen/MergeCoinBar.h"

FORM(MergeCoinBar)

void MergeCoinBar::ShowForCoins()
{
    fading.Kill();
    fading = FadeTo(1, 0.15f);
}

void MergeCoinBar::OnCoinFlyEnd()
{
    constexpr float Longer = 1;
    fading.Kill();
    fading = FadeTo(0, 0.3f).Delay(Longer);
}
