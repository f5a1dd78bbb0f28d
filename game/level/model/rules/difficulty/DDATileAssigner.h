#pragma once

#include "engine/core/Random.h"
#include "game/level/model/rules/board/TileItem.h"
#include "game/level/model/rules/difficulty/DdaProfile.h"

#include <map>
#include <vector>

ENUM(DdaStrategy, None, Ease, Harden)

// Chooses what a tile should show when it comes into view: something that helps, something that does not, or what it
// is. How often it did so is counted for the developers' tools.
class DDATileAssigner {
public:
    using SlotCounts = std::map<int, int>; // kinds in the rack, and how many tiles of each

    static float CalcProgress(int totalCount, int remainingCount);
    static DdaStrategy SelectStrategy(const std::optional<DdaProfile>& profile, float progress, int slotTotalCount);

    // Whether rack and open board hold so many tiles of the kind, the tile itself left out.
    static bool ShouldHarden(int tileID, const SlotCounts& slotCounts, const std::vector<int>& visibleTileIDs,
                             bool tileIsSelfVisible, int threshold);

    int Assign(int tileID, const std::optional<DdaProfile>& profile, float progress, const SlotCounts& slotCounts,
               const std::vector<int>& visibleTileIDs, const std::vector<int>& candidatePool, bool isDdaRoadblockTile,
               Random& random);
    int AssignEase(int tileID, const SlotCounts& slotCounts, const std::vector<int>& visibleTileIDs, Random& random);
    int AssignHarden(int tileID, const SlotCounts& slotCounts, const std::vector<int>& visibleTileIDs,
                     const std::vector<int>& candidatePool, Random& random);

    // One of the kinds with so many tiles; -1 when there is none.
    static int PickFromSlot(const SlotCounts& slotCounts, int targetCount, Random& random);
    static int PickFromVisible(const std::vector<int>& visibleTileIDs, int minCount, Random& random);

    struct DebugCounters {
        int DbgTileChangeCount = 0;
        int DbgAssignAttempts = 0;
        int DbgSkipSameId = 0;
        int DbgSkipNoPair = 0;
        DdaStrategy DbgLastStrategy = DdaStrategy::None;
        float DbgLastProgress = 0;
        int DbgLastPriority = 0;
        int DbgSwapCount = 0;
        int DbgSwapFallbackCount = 0;
        int DbgHardenReasonSlotNear = 0;
        int DbgHardenReasonSlot1Assist = 0;
        int DbgHardenReasonVisOnly = 0;
        int DbgHardenReasonBelowThresh = 0;
    } Debug;
};
