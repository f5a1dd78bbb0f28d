#pragma once

#include "engine/scene/Placed.h"

// A lock that was tapped: not yet.
inline void Rattle(Placed& lock)
{
    lock.KillTweens(true);
    lock.ShakePosition(0.2f, {5, 0, 0}, 20, {.fadesOut = false, .isHarmonic = true});
}
