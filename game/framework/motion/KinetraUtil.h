#pragma once

#include "engine/scene/Placed.h"
#include "game/framework/motion/AnimCurve.h"

#include <optional>

// Flights along an arc, in world units.
class KinetraUtil {
public:
    enum class ArcType { Sin = 0, Parabola = 1, OutCubic = 2 };

    // From where the target stands now; the arc rises in arcDir, upwards when none is given, and not at all along 0.
    static Tween DOArcMove(const Placed& target, Vec3 end, float duration, float height, ArcType arcType = ArcType::Sin,
                           std::optional<Vec3> arcDir = std::nullopt);
    static float GetArcValue(float t, float height, ArcType type);
    static float OutCubic(float b, float to, float t, float d) { return AnimCurve::OutCubic(b, to, t, d); }
};
