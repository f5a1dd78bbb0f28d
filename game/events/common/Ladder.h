#pragma once

#include "game/events/common/RewardTask.h"

#include <vector>

// The stages of an event in which something is collected, counted from 1. Each asks for an amount of its own, and what
// is too much for one counts for the next. The event keeps two numbers: the total, and the first stage that has not
// been paid yet.
//
//     std::vector<ItemData> rewards = ladder.Climb(Data.currentIndex, Data.totalCollectNum);
class Ladder {
public:
    Ladder() = default;
    explicit Ladder(std::vector<RewardTask> newStages) : stages(std::move(newStages)) {}

    int Count() const { return static_cast<int>(stages.size()); }
    const RewardTask* Stage(int index) const;    // null: there is none
    int GetNeedCollectNum(int index) const;      // for all stages up to this one; 0 outside the ladder
    int CanReachIndex(int total) const;          // the last stage that the total fills; 0: none yet
    int CountIn(int index, int total) const;     // what of the total lies in that stage
    int AtLeastPaid(int index, int total) const; // stages that were paid count as full, whatever they ask now
    std::vector<ItemData> Climb(int& index, int total) const; // past all full stages; answers what they bring together

private:
    std::vector<RewardTask> stages;
};
