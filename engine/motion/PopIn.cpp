/*
 * Shrinks its object to a part of the scale it had when created and tweens it back, one stagger
 * later for each active sibling before it; disabling restores that scale at once.
 */
#include "engine/motion/PopIn.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>

COMPONENT(PopIn)

void PopIn::WhenCreated()
{
    resting = Scale();
}

void PopIn::Replay()
{
    growth.Kill();
    SetScale(resting * from);
    float wait = delay;
    if (stagger > 0 && Parent())
        for (const SceneObject* sibling : Parent()->Children().first(static_cast<size_t>(SiblingIndex())))
            wait += sibling->IsActive() ? stagger : 0;
    growth = ScaleTo(resting, seconds).Ease(Ease::OutBack).Delay(wait);
    if (isUnscaled)
        growth.Unscaled();
}

void PopIn::WhenDisabled()
{
    growth.Kill();
    SetScale(resting);
}
