/*
 * Converts between tiles, slot numbers and screen positions for the rack. One way counts through
 * the groups in order; the other compares squared distances, which needs no square roots.
 */
#include "game/level/model/rules/board/ChooseBarIndexUtil.h"

#include <limits>

namespace {

float DistanceSqr(Vec3 a, Vec3 b)
{
    const Vec3 way = b - a;
    return way.x * way.x + way.y * way.y + way.z * way.z;
}

} // namespace

namespace ChooseBarIndexUtil {

int GetLinearIndex(const ChooseBar& rack, const TileItem& tile)
{
    // Groups follow each other without gaps: after a group of two, the first tile of the next has
    // index 2.
    int index = 0;
    for (const ChooseBar::Group& group : rack)
        for (const TileItem* other : group.Tiles) {
            if (other == &tile)
                return index;
            ++index;
        }
    return -1;
}

float GetSnapThresholdSqr(Vec3 slot0, Vec3 slot1)
{
    constexpr float Smallest = 0.01f, Share = 0.55f; // of the way between two slots
    const float distance = DistanceSqr(slot0, slot1);
    // Slots 100 apart give 10000 * 0.3025 = 3025, a radius of 55. Slots that nearly coincide would
    // give a radius close to nothing, so the default is used.
    return distance < Smallest * Smallest ? DefaultSnapThresholdSqr : distance * Share * Share;
}

int EstimateNearestIndex(Vec3 place, std::span<const std::optional<Vec3>> slots)
{
    int nearest = 0;
    float least = std::numeric_limits<float>::max();
    for (int i = 0; i < static_cast<int>(slots.size()); ++i)
        if (const std::optional<Vec3>& slot = slots[static_cast<size_t>(i)];
            slot && DistanceSqr(place, *slot) < least) {
            least = DistanceSqr(place, *slot);
            nearest = i;
        }
    return nearest;
}

} // namespace ChooseBarIndexUtil
