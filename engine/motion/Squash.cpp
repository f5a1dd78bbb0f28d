/*
 * Squeezes the object to its flattened scale in the first 30% of the time, then springs it back
 * beyond the resting scale captured at creation, which disabling restores.
 */
#include "engine/motion/Squash.h"

COMPONENT(Squash)

void Squash::WhenCreated()
{
    resting = Scale();
}

void Squash::WhenEnabled()
{
    if (playsAtOnce)
        Land();
}

void Squash::Land()
{
    settling.Kill();
    SetScale(resting);
    Vec3 flat(resting.x * flattest.x, resting.y * flattest.y, resting.z);
    settling = Sequence()
                   .Append(ScaleTo(flat, seconds * 0.3f))
                   .Append(ScaleTo(resting, seconds * 0.7f).Ease(Ease::OutBack, 2.5f));
}

void Squash::WhenDisabled()
{
    settling.Kill();
    SetScale(resting);
}
