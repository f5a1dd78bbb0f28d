#pragma once

#include "game/events/merge/data/MergeTables.h"

// The prizes above the hole: large gems fill one stage after the other. A full one pays at once, and what is left over
// goes into the next.
class BeachPrizes {
public:
    explicit BeachPrizes(const MergeTables& tables) : rows(tables.Get<DRMergeStageReward>()) {}

    int Stage() const;
    int Progress() const;
    int Count() const { return static_cast<int>(rows.Rows.size()); }
    const DRMergeStageReward* Row(int stage) const { return rows.Find(stage); } // null: all have been won
    std::vector<const DRMergeStageReward*> Fill(int points);                    // those that are full now, unpaid
    bool Add(int points);                                                       // false: there is nothing left to win

private:
    const TabTable<DRMergeStageReward>& rows;
};
