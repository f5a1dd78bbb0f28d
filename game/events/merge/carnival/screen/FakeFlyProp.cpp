/*
 * Flies a picture along a jump whose time and height grow with the distance, then hides it, plays
 * the effect and destroys itself a second later.
 */
#include "game/events/merge/carnival/screen/FakeFlyProp.h"

#include <algorithm>

COMPONENT(FakeFlyProp)

Routine FakeFlyProp::Fly(std::string picture, Vec3 end)
{
    constexpr float TimePerWay = 0.7f, Least = 0.4f, Large = 1.4f, Small = 0.7f, Burst = 1;
    propImage->SetSprite(picture);
    const float way = (end - WorldPosition()).XY().Length();
    // A way of 2 takes 1.4 seconds; 0.3 would take 0.21 and gets 0.4.
    const float time = std::max(TimePerWay * way, Least);
    Sequence()
        .Append(propImage->ScaleTo(Large, time * TimePerWay))
        .Append(propImage->ScaleTo(Small, time * (1 - TimePerWay)).Ease(Ease::InExpo))
        .OwnedBy(this);
    co_await WorldJumpTo(end, -TimePerWay * way, 1, time).Ease(Ease::InCubic);
    propImage->SetActive(false);
    effect->Play();
    After(Burst, [this] { Destroy(); });
}
