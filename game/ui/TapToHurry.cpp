#include "game/ui/TapToHurry.h"

#include "engine/core/Clock.h"
#include "engine/ui/Pointer.h"

#include <utility>

void TapToHurry::Update()
{
    constexpr float Hurried = 4; // as on the panel of a won level
    if (Pointer::Get().WentDown() && !std::exchange(isHurrying, true))
        Clock::Get().SetScale(Hurried);
}

void TapToHurry::End()
{
    if (std::exchange(isHurrying, false))
        Clock::Get().SetScale(1);
}
