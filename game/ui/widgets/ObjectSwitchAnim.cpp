/*
 * Shows the objects of a list in turn, round and round. WhenEnabled leaves only the current one
 * active and starts Switch, which scales it up a little past its full size, lets it settle, waits,
 * hides it and goes on to the next.
 */
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <vector>

// Shows one of several objects at a time. Each pops in, stays a while and makes room for the next.
class ObjectSwitchAnim : public Component {
protected:
    void WhenEnabled() override;
    void WhenDisabled() override;

private:
    Routine Switch();

    std::vector<Ref<SceneObject>> switchObjects;
    float switchInterval = 1.2f;
    size_t index = 0;

    FIELDS(ObjectSwitchAnim, Component, switchObjects, switchInterval)
};
COMPONENT(ObjectSwitchAnim)

void ObjectSwitchAnim::WhenEnabled()
{
    // Switch reads an element at once and divides by the list's size, so it must not start without
    // objects.
    if (switchObjects.empty())
        return;
    for (size_t i = 0; i < switchObjects.size(); ++i)
        switchObjects[i]->SetActive(i == index);
    Start(Switch());
}

Routine ObjectSwitchAnim::Switch()
{
    while (true) {
        // Kept across the waits, so that the object hidden is the one that was shown, even if
        // index changes meanwhile.
        const Ref<SceneObject> shown = switchObjects[index];
        shown->SetScale(0);
        shown->SetActive(true);
        co_await shown->ScaleTo(1.1f, 0.2f);
        co_await shown->ScaleTo(0.95f, 0.2f);
        co_await shown->ScaleTo(1, 0.2f);
        // With 0.6 seconds of scaling before it, a turn takes 1.8 seconds by default.
        co_await Seconds(switchInterval);
        shown->SetActive(false);
        index = (index + 1) % switchObjects.size();
    }
}

void ObjectSwitchAnim::WhenDisabled()
{
    // The next time begins with the first object again.
    index = 0;
    for (const Ref<SceneObject>& object : switchObjects)
        if (object)
            object->KillTweens();
}
