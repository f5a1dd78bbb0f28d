/*
 * Turns points into presents. Two saved numbers hold the state: the Id of the present being filled
 * and the points already in it. Fill moves both on and returns the completed rows; Add does this
 * and pays them too.
 */
#include "game/events/merge/easter/EasterPrizes.h"

#include "game/events/merge/data/PeriodValue.h"
#include "game/events/merge/period/MergePay.h"

#include <stdexcept>

namespace {

constexpr PeriodNumber RewardStage{"MergeEasterRewardStage", 1};
constexpr PeriodNumber RewardProgress{"CurMergeEasterRewardProgress"};

} // namespace

const DREasterReward& EasterPrizes::Next() const
{
    const DREasterReward* row = rows.Find(RewardStage.Get());
    row = row ? row : rows.Last();
    return row ? *row : throw std::runtime_error("There are no presents for eggs");
}

int EasterPrizes::Progress() const
{
    return RewardProgress.Get();
}

bool EasterPrizes::HasBegun() const
{
    // Points alone don't tell: a present filled exactly leaves 0 behind, but the stage has moved
    // on.
    return Progress() > 0 || RewardStage.Get() != RewardStage.usual;
}

std::vector<const DREasterReward*> EasterPrizes::Add(int points, Random& chance)
{
    std::vector<const DREasterReward*> full = Fill(points, chance);
    for (const DREasterReward* row : full)
        MergePay::GiveForShow(row->Rewards());
    return full;
}

std::vector<const DREasterReward*> EasterPrizes::Fill(int points, Random& chance)
{
    std::vector<const DREasterReward*> full;
    int progress = Progress() + points;
    // With 5 points saved, targets of 10 and 20 and 30 more points: 35 - 10 - 20 leaves 5, and two
    // rows are full. A target of 0 would never use up points, so it ends the loop.
    for (const DREasterReward* row = &Next(); row->TargetNum > 0 && progress >= row->TargetNum; row = &Next()) {
        progress -= row->TargetNum;
        RewardStage.Set(After(*row, chance));
        full.push_back(row);
    }
    RewardProgress.Set(progress);
    return full;
}

int EasterPrizes::After(const DREasterReward& row, Random& chance) const
{
    if (!row.IsInfinity)
        return row.Id + 1;
    std::vector<int> endless;
    for (const DREasterReward& each : rows.Rows)
        if (each.IsInfinity)
            endless.push_back(each.Id);
    // The list can't be empty here, as the row just filled is endless itself.
    return chance.Take(endless);
}
