/*
 * Sets only the sign of the x scale, so enabling again never turns it back.
 */
#include "engine/ui/FollowsReading.h"

#include "engine/text/Text.h"

#include <cmath>

COMPONENT(FollowsReading)

void FollowsReading::WhenEnabled()
{
    const Vec3 scale = Scale();
    SetScale({std::copysign(scale.x, Text::IsReadFromRight() ? -1.0f : 1.0f), scale.y, scale.z});
}
