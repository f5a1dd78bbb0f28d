/*
 * Shrinks and hides an object or its active children, then tweens them back to the scale and alpha
 * noted beforehand. Play ends a running arrival first; Complete kills the tweens and restores what
 * was noted.
 */
#include "engine/motion/Arrival.h"

#include "engine/render/Group.h"
#include "engine/scene/SceneObject.h"

COMPONENT(Arrival)

void Arrival::Play()
{
    // Puts scale and alpha back first; otherwise a second Play would take half-grown values for
    // those at rest.
    Complete();
    if (apart <= 0)
        return Add(ThisObject(), delay);
    float start = delay;
    for (SceneObject* child : Children())
        if (child->IsActive()) {
            Add(*child, start);
            start += apart;
        }
}

void Arrival::Add(SceneObject& object, float start)
{
    Group& group = object.GetOrAdd<Group>();
    arriving.push_back({object, object.Scale(), group.Alpha()});
    Tween growing = object.ScaleTo(object.Scale(), seconds).Ease(Ease::OutBack).Delay(start).Unscaled();
    Tween fading = object.FadeTo(group.Alpha(), fadeSeconds).Delay(start).Unscaled();
    object.SetScale(object.Scale() * from);
    group.SetAlpha(0);
    motions.insert(motions.end(), {growing, fading});
    // With three children the counts are 1, 2 and 3, and only 3 matches the final size.
    growing.OnComplete(WhileAlive(this, [this, count = arriving.size()] {
        if (count == arriving.size()) // the last one to start is the last one to end
            Complete();
    }));
}

void Arrival::Complete()
{
    for (Tween& motion : std::exchange(motions, {}))
        motion.Kill();
    for (const Part& part : std::exchange(arriving, {}))
        if (part.object) {
            part.object->SetScale(part.scale);
            part.object->Get<Group>()->SetAlpha(part.alpha);
        }
}
