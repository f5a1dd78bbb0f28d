#pragma once

#include "engine/core/Random.h"
#include "game/events/merge/carnival/board/CarnivalOrderData.h"
#include "game/events/merge/carnival/board/CarnivalStage.h"

#include <set>

// Thinks of what the next guest wants. Whoever has the best of a line will soon find someone for it; all else is a
// matter of the day's odds.
class CarnivalOrderGenerator {
public:
    CarnivalOrderGenerator(const CarnivalStage& stage, Random& random) : stage(stage), random(random) {}

    // Taken is what other guests want, or have just got; owned is all that lies on the board and in the bag.
    CarnivalOrderData GenerateNewOrderData(const std::set<int>& taken, const std::vector<int>& owned) const;

private:
    int RollValidPropId(const std::set<int>& taken, int otherPropId) const; // 0: there is no other line
    int RollIndex(const std::vector<float>& weights) const;                 // from 1

    const CarnivalStage& stage;
    Random& random;
};
