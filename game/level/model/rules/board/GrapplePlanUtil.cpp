/*
 * Walks the rack once, notes each kind with an unfinished three, then sorts these and keeps at
 * most two. An empty rack, or one with full threes only, gives an empty plan.
 */
#include "game/level/model/rules/board/GrapplePlanUtil.h"

#include "game/level/model/rules/board/PlinketBarUtil.h"

#include <algorithm>
#include <tuple>

std::vector<GrapplePlanUtil::BarColorEntry> GrapplePlanUtil::TryBuild(const ChooseBar& rack)
{
    constexpr size_t Most = 2;
    std::vector<BarColorEntry> entries;
    int total = 0;
    for (const ChooseBar::Group& group : rack) {
        // Full threes are counted too, since they still fill slots. Groups of 1, 3 and 2 tiles
        // give entries with the right-most slots 0 and 5, and the pair comes first.
        total += group.Count();
        if (const int need = PlinketBarUtil::NeedFromBoard(group.Count()); need > 0)
            entries.push_back({group.TileID, group.Count(), need, total - 1});
    }
    std::sort(entries.begin(), entries.end(), [](const BarColorEntry& a, const BarColorEntry& b) {
        return std::tie(a.CountInBar, a.RightMostSlotIndex) > std::tie(b.CountInBar, b.RightMostSlotIndex);
    });
    entries.resize(std::min(entries.size(), Most));
    return entries;
}
