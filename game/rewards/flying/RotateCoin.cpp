/*
 * Resets a small coin, then fades and grows it in; old tweens go first, lest they pull at the new
 * values.
 */
#include "game/rewards/flying/RotateCoin.h"

COMPONENT(RotateCoin)

void RotateCoin::OnShow()
{
    constexpr float Small = 0.3f;
    constexpr float Usual = 0.4f;
    SetScale(1);
    coin->KillTweens();
    coin->SetScale(Small);
    coin->SetColor(Color(1, 1, 1, 0));
    SetActive(true);
    coin->FadeTo(1, 0.5f);
    coin->ScaleTo(Usual, 0.4f);
}
