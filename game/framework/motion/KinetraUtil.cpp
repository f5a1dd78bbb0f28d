/*
 * Flies an object from where it stands to an end point along an arc. A linear tween takes t from 0
 * to 1, and each step adds GetArcValue along the direction to the straight path.
 */
#include "game/framework/motion/KinetraUtil.h"

#include "engine/scene/SceneObject.h"

#include <algorithm>
#include <cmath>
#include <numbers>

Tween KinetraUtil::DOArcMove(const Placed& target, Vec3 end, float duration, float height, ArcType arcType,
                             std::optional<Vec3> arcDir)
{
    constexpr float NoDirection = 0.00001f;
    SceneObject& object = target.ThisObject();
    Vec3 start = object.WorldPosition();
    Vec3 direction = arcDir.value_or(Vec3(0, 1, 0));
    float length = std::hypot(direction.x, direction.y, direction.z);
    // Scaled to length 1 so that height alone sets the rise. A direction near 0 is not divided and
    // gives a straight flight.
    direction = length < NoDirection ? Vec3() : direction * (1 / length);

    std::function<float()> from = [] { return 0.0f; };
    std::function<void(float)> move = [=, &object](float t) {
        object.SetWorldPosition(Mix(start, end, std::clamp(t, 0.0f, 1.0f)) +
                                direction * GetArcValue(t, height, arcType));
    };
    return TweenValue(&object, std::move(from), std::move(move), 1, duration).Ease(Ease::Linear);
}

float KinetraUtil::GetArcValue(float t, float height, ArcType type)
{
    switch (type) {
    case ArcType::Sin:
        return std::sin(std::numbers::pi_v<float> * t) * height;
    case ArcType::Parabola:
        return 4 * height * t * (1 - t);
    case ArcType::OutCubic:
        // Rises in the first half and falls in the second, each fast at first: 0.875 of the height
        // at t 0.25, 0.125 at 0.75.
        return t <= 0.5f ? OutCubic(0, height, t, 0.5f) : height - OutCubic(0, height, t - 0.5f, 0.5f);
    }
    return 0;
}
