#pragma once

#include "engine/motion/Particles.h"
#include "engine/scene/SceneObject.h"

// What a counter or a button does when something lands on it.
inline void PunchBar(Placed& bar, const Ref<Particles>& effect)
{
    bar.KillTweens();
    bar.SetScale(1);
    bar.PunchScale({-0.1f, -0.1f, 0}, 0.1f, 1, 1).OnKill([bar = Ref<SceneObject>(&bar.ThisObject())] {
        if (bar)
            bar->SetScale(1);
    });
    if (effect)
        effect->Play();
}
