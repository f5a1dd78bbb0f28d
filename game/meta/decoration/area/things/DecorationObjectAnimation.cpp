#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <vector>

// Lets parts of a thing drift for ever: clouds, fish, a train. Each goes sideways to its place, and begins again.
class DecorationObjectAnimation : public Component {
protected:
    void WhenStarted() override;

private:
    void Drift(size_t index);

    std::vector<Ref<SceneObject>> animaArray;
    std::vector<float> offX;  // where each goes
    std::vector<float> time;  // seconds for the way
    bool isDelayShow = false; // they appear a moment later

    FIELDS(DecorationObjectAnimation, Component, animaArray, offX, time, isDelayShow)
};
COMPONENT(DecorationObjectAnimation)

void DecorationObjectAnimation::WhenStarted()
{
    constexpr float Moment = 0.2f;
    const size_t count = std::min({animaArray.size(), offX.size(), time.size()});
    for (size_t i = 0; i < count; ++i) {
        if (!isDelayShow) {
            Drift(i);
            continue;
        }
        After(Moment, [this, i] {
            animaArray[i]->SetActive(true);
            Drift(i);
        });
    }
}

void DecorationObjectAnimation::Drift(size_t index)
{
    Vec3 goal = animaArray[index]->LocalPosition();
    goal.x = offX[index];
    animaArray[index]->LocalMoveTo(goal, time[index]).Ease(Ease::Linear).Loops(-1);
}
