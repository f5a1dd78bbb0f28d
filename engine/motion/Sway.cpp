/*
 * Swings from resting minus angle to resting plus angle and back; rest is read at each enabling,
 * so disabling must put it back.
 */
#include "engine/motion/Sway.h"

#include "engine/motion/OutOfStep.h"

COMPONENT(Sway)

void Sway::WhenEnabled()
{
    resting = Rotation().z;
    SetRotation(resting - angle);
    swing = RotateTo(resting + angle, seconds / 2).Ease(Ease::InOutSine).Loops(-1, LoopKind::Yoyo);
    swing.From(OutOfStep() * seconds);
}

void Sway::WhenDisabled()
{
    swing.Kill();
    SetRotation(resting);
}
