/*
 * Decides which kind a tile should have, from the progress of the level, the rack and the open
 * board. SelectStrategy picks a direction, and Assign passes the call on to AssignEase or
 * AssignHarden, which return the old kind when they find nothing better. No tile is changed here:
 * the caller gets a number and has to bring the board in line with it. The only state is the debug
 * counters, of which this code writes just the last priority.
 */
#include "game/level/model/rules/difficulty/DDATileAssigner.h"

#include "game/level/model/rules/difficulty/DdaConstants.h"

#include <algorithm>
#include <numeric>

namespace {

int CountOf(int tileID, const std::vector<int>& tileIDs)
{
    return static_cast<int>(std::count(tileIDs.begin(), tileIDs.end(), tileID));
}

int TotalOf(const DDATileAssigner::SlotCounts& slotCounts)
{
    return std::accumulate(slotCounts.begin(), slotCounts.end(), 0,
                           [](int sum, auto& slot) { return sum + slot.second; });
}

// Kinds are never negative where this is used, so -1 can stand for an empty list.
int AnyOf(const std::vector<int>& kinds, Random& random)
{
    return kinds.empty() ? -1 : random.Choose(kinds);
}

} // namespace

// Runs from 0 to 1 as tiles leave the board: 60 left of 90 gives about 0.33. A level without tiles
// gives 0 instead of a division by zero.
float DDATileAssigner::CalcProgress(int totalCount, int remainingCount)
{
    return totalCount < 1 ? 0 : static_cast<float>(totalCount - remainingCount) / static_cast<float>(totalCount);
}

DdaStrategy DDATileAssigner::SelectStrategy(const std::optional<DdaProfile>& profile, float progress,
                                            int slotTotalCount)
{
    // Hardening is tested first and so wins where both thresholds are met. Easing also needs at
    // least three tiles in the rack.
    if (profile && profile->HardenEnabled && progress >= profile->HardenThreshold)
        return DdaStrategy::Harden;
    if (profile && profile->EaseEnabled && slotTotalCount > 2 && progress <= profile->EaseThreshold)
        return DdaStrategy::Ease;
    return DdaStrategy::None;
}

bool DDATileAssigner::ShouldHarden(int tileID, const SlotCounts& slotCounts, const std::vector<int>& visibleTileIDs,
                                   bool tileIsSelfVisible, int threshold)
{
    if (DdaConstants::IsSpecialTile(tileID))
        return false;
    const int visible = CountOf(tileID, visibleTileIDs);
    const auto slot = slotCounts.find(tileID);
    const int inSlots = slot == slotCounts.end() ? 0 : slot->second;
    // Two visible tiles, one of them the tile itself, and one in the rack give 2 + 1 - 1 = 2,
    // which meets a threshold of 2. Nothing is taken off when the kind is not in the visible list.
    return visible + inSlots - (tileIsSelfVisible && visible > 0) >= threshold;
}

int DDATileAssigner::Assign(int tileID, const std::optional<DdaProfile>& profile, float progress,
                            const SlotCounts& slotCounts, const std::vector<int>& visibleTileIDs,
                            const std::vector<int>& candidatePool, bool isDdaRoadblockTile, Random& random)
{
    if (isDdaRoadblockTile || DdaConstants::IsSpecialTile(tileID))
        return tileID;
    const SlotCounts slots = DdaConstants::FilterNonSpecial(slotCounts);
    const std::vector<int> visible = DdaConstants::FilterNonSpecial(visibleTileIDs);
    // The strategy counts the whole rack, special tiles included, while the choice sees only the
    // others: two gold tiles and one plain one are enough for easing.
    switch (SelectStrategy(profile, progress, TotalOf(slotCounts))) {
    case DdaStrategy::Harden:
        return AssignHarden(tileID, slots, visible, candidatePool, random);
    case DdaStrategy::Ease:
        return AssignEase(tileID, slots, visible, random);
    default:
        return tileID;
    }
}

// The sooner a kind would make a triple, the better.
int DDATileAssigner::AssignEase(int tileID, const SlotCounts& slotCounts, const std::vector<int>& visibleTileIDs,
                                Random& random)
{
    // Ends as 1 or 2 for a kind with two or one in the rack, 3 or 4 for one with at least two or
    // one in view, and 5 when nothing was found.
    Debug.DbgLastPriority = 1;
    for (int count : {2, 1}) {
        if (const int kind = PickFromSlot(slotCounts, count, random); kind >= 0)
            return kind;
        ++Debug.DbgLastPriority;
    }
    for (int count : {2, 1}) {
        if (const int kind = PickFromVisible(visibleTileIDs, count, random); kind >= 0)
            return kind;
        ++Debug.DbgLastPriority;
    }
    return tileID;
}

int DDATileAssigner::AssignHarden(int tileID, const SlotCounts& slotCounts, const std::vector<int>& visibleTileIDs,
                                  const std::vector<int>& candidatePool, Random& random)
{
    std::vector<int> candidates = DdaConstants::FilterNonSpecial(candidatePool);
    // A kind already in the rack is never given. Among the others, those not in view are preferred
    // (priority 1) to those in view (2); 0 means that the tile keeps its kind.
    std::erase_if(candidates, [&](int kind) { return slotCounts.contains(kind); });
    std::vector<int> unseen = candidates;
    std::erase_if(unseen, [&](int kind) { return CountOf(kind, visibleTileIDs) > 0; });
    Debug.DbgLastPriority = !unseen.empty() ? 1 : !candidates.empty() ? 2 : 0;
    const int kind = AnyOf(unseen.empty() ? candidates : unseen, random);
    return kind < 0 ? tileID : kind;
}

int DDATileAssigner::PickFromSlot(const SlotCounts& slotCounts, int targetCount, Random& random)
{
    std::vector<int> kinds;
    // The count must match exactly here, whereas PickFromVisible takes it as a minimum.
    for (auto [kind, count] : slotCounts)
        if (count == targetCount)
            kinds.push_back(kind);
    return AnyOf(kinds, random);
}

int DDATileAssigner::PickFromVisible(const std::vector<int>& visibleTileIDs, int minCount, Random& random)
{
    std::vector<int> kinds;
    for (int kind : visibleTileIDs)
        if (CountOf(kind, kinds) == 0 && CountOf(kind, visibleTileIDs) >= minCount)
            kinds.push_back(kind);
    return AnyOf(kinds, random);
}
