#include "game/meta/decoration/area/things/DecorationObjectAnimation.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>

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
