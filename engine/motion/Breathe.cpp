/*
 * Adds up unscaled idle time and, once it reaches afterIdle, loops a scale tween, which Rest kills
 * before putting back the scale noted at its start.
 */
#include "engine/motion/Breathe.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

COMPONENT(Breathe)

void Breathe::EachFrame()
{
    if (Pointer::Exists() && Pointer::Get().IsDown() && afterIdle > 0) {
        Rest();
        return;
    }
    idle += Clock::Get().UnscaledDelta();
    if (idle < afterIdle || breath.IsAlive())
        return;
    resting = Scale();
    // With seconds at 1.6, each way takes 0.8.
    breath = ScaleTo(resting * scale, seconds / 2).Ease(Ease::InOutSine).Loops(-1, LoopKind::Yoyo);
}

void Breathe::Rest()
{
    idle = 0;
    if (!breath.IsAlive())
        return;
    breath.Kill();
    SetScale(resting);
}

void Breathe::WhenDisabled()
{
    Rest();
}
