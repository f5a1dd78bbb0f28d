#pragma once

#include "engine/core/Random.h"
#include "game/events/merge/data/MergeTables.h"

struct DREasterReward : DRMergeStageReward {
    static constexpr const char* File = "EasterRewardData";
    bool IsInfinity = false; // one of those that come again and again once all others have been won

    FIELDS(DREasterReward, DRMergeStageReward, IsInfinity)
};

// What eggs are good for: presents, one after the other, each for so many points. A full one pays at once, and what is
// left over goes into the next.
class EasterPrizes {
public:
    explicit EasterPrizes(const MergeTables& tables) : rows(tables.Get<DREasterReward>()) {}

    const DREasterReward& Next() const; // the one that fills
    int Progress() const;
    bool HasBegun() const;                                               // an egg has counted already
    std::vector<const DREasterReward*> Add(int points, Random& chance);  // pays those that it fills
    std::vector<const DREasterReward*> Fill(int points, Random& chance); // leaves that to whoever asks

private:
    int After(const DREasterReward& row, Random& chance) const;

    const TabTable<DREasterReward>& rows;
};
