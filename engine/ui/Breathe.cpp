/*
 * Starts an endless yoyo of the scale after enough idle seconds; a press or disabling kills it and
 * puts the resting scale back.
 */
#include "engine/ui/Breathe.h"

#include "engine/core/Clock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Pointer.h"

COMPONENT(Breathe)

void Breathe::EachFrame()
{
    double now = Clock::Get().RealTime();
    if (idleSince < 0 || Pointer::Get().IsDown()) {
        idleSince = now;
        Stop();
    } else if (!motion.IsAlive() && now - idleSince >= idle) {
        // Read only while no motion runs, or a half-swollen size would become the resting one.
        resting = Scale();
        motion = ScaleTo(resting * scale, seconds / 2).Ease(Ease::InOutSine).Loops(-1, LoopKind::Yoyo);
    }
}

void Breathe::Stop()
{
    if (!motion.IsAlive())
        return;
    motion.Kill();
    SetScale(resting);
}
