/*
 * Picks the steps of one phase of the event and reads their rewards. FilterTaskDatas fills the
 * recent list from the full table, and the getter in the header hands it out. Once the Christmas
 * town is done, the two reward lists turn hammers into coins, one changing the type and the other
 * the amount, so they belong together.
 */
#include "game/data/tables/DTClimbBeanstalkTaskData.h"

#include "game/data/tables/Cells.h"
#include "game/framework/Log.h"

#include <algorithm>
#include <deque>

namespace {

constexpr int CoinsForAHammer = 10;

} // namespace

std::vector<TotalItemData> ClimbBeanstalkTaskDatas::RewardTypeList() const
{
    std::vector<TotalItemData> types = Cells::Items(Cells::Numbers(Reward));
    // Replaced in place, so positions still match those of RewardNumList.
    if (DTClimbBeanstalkTaskData::IsChristmasTownDone())
        std::replace(types.begin(), types.end(), TotalItemData::ChristmasHammer, TotalItemData::Coin);
    return types;
}

std::vector<int> ClimbBeanstalkTaskDatas::RewardNumList() const
{
    std::vector<int> nums = Cells::Numbers(RewardNum);
    if (DTClimbBeanstalkTaskData::IsChristmasTownDone()) {
        // The ids are read from the raw text, because RewardTypeList would already show coins
        // where the hammers stood. A reward of 3 hammers becomes 30 coins.
        const std::vector<int> ids = Cells::Numbers(Reward);
        for (size_t i = 0; i < ids.size() && i < nums.size(); ++i)
            if (ids[i] == TotalItemData::ChristmasHammer.ID)
                nums[i] *= CoinsForAHammer;
    }
    return nums;
}

void DTClimbBeanstalkTaskData::FilterTaskDatas(int activityID, int phaseID)
{
    // Pointers are enough while sorting out the rows, since the full table does not change here;
    // the chosen ones are copied afterwards.
    std::deque<const ::ClimbBeanstalkTaskDatas*> rows;
    int last = 0;
    for (const ::ClimbBeanstalkTaskDatas& row : ClimbBeanstalkTaskDatas)
        if (row.ActivityID == activityID && row.PhaseID == phaseID) {
            rows.push_back(&row);
            last = std::max(last, row.TargetNum);
        }
    // True when no row matches or when no target reaches 1. The whole table then serves as the
    // recent list, so it is not left empty by a wrong phase.
    if (last < 1) {
        Log::Error("DTClimbBeanstalkTaskData Unexpected inputActivityID = {0}", activityID);
        RecentClimbBeanstalkTaskDatas = ClimbBeanstalkTaskDatas;
        return;
    }
    RecentClimbBeanstalkTaskDatas.clear();
    // A step takes at most the front row, and a gap in the targets is simply passed: 1, 3, 5 are
    // all taken. Of 1, 3, 2 the last is left out, because the count ends at 3.
    for (int step = 1; step <= last && !rows.empty(); ++step) // one that stands out of order keeps back those behind it
        if (rows.front()->TargetNum == step) {
            RecentClimbBeanstalkTaskDatas.push_back(*rows.front());
            rows.pop_front();
        }
}

bool DTClimbBeanstalkTaskData::CheckTargetActivityIDAndPhaseIDExist(int activityID, int phaseID) const
{
    // Leaves the recent list alone, so it can be asked before choosing a phase.
    return std::any_of(ClimbBeanstalkTaskDatas.begin(), ClimbBeanstalkTaskDatas.end(),
                       [=](const auto& row) { return row.ActivityID == activityID && row.PhaseID == phaseID; });
}
