#include "game/data/tables/DTClimbBeanstalkTaskData.h"

#include "game/data/tables/Cells.h"
#include "game/framework/Log.h"

#include <algorithm>

namespace {

constexpr int CoinsForAHammer = 10;

} // namespace

std::vector<TotalItemData> ClimbBeanstalkTaskDatas::RewardTypeList() const
{
    std::vector<TotalItemData> types = Cells::Items(Cells::Numbers(Reward));
    if (DTClimbBeanstalkTaskData::IsChristmasTownDone())
        std::replace(types.begin(), types.end(), TotalItemData::ChristmasHammer, TotalItemData::Coin);
    return types;
}

std::vector<int> ClimbBeanstalkTaskDatas::RewardNumList() const
{
    std::vector<int> nums = Cells::Numbers(RewardNum);
    if (DTClimbBeanstalkTaskData::IsChristmasTownDone()) {
        const std::vector<int> ids = Cells::Numbers(Reward);
        for (size_t i = 0; i < ids.size() && i < nums.size(); ++i)
            if (ids[i] == TotalItemData::ChristmasHammer.ID)
                nums[i] *= CoinsForAHammer;
    }
    return nums;
}

void DTClimbBeanstalkTaskData::FilterTaskDatas(int activityID, int phaseID)
{
    RecentClimbBeanstalkTaskDatas.clear();
    int next = 1; // each step counts one more than the one before
    for (const ::ClimbBeanstalkTaskDatas& row : ClimbBeanstalkTaskDatas)
        if (row.ActivityID == activityID && row.PhaseID == phaseID && row.TargetNum >= next) {
            RecentClimbBeanstalkTaskDatas.push_back(row);
            next = row.TargetNum + 1;
        }
    if (!RecentClimbBeanstalkTaskDatas.empty())
        return;
    Log::Error("DTClimbBeanstalkTaskData Unexpected inputActivityID = {0}", activityID);
    RecentClimbBeanstalkTaskDatas = ClimbBeanstalkTaskDatas;
}

bool DTClimbBeanstalkTaskData::CheckTargetActivityIDAndPhaseIDExist(int activityID, int phaseID) const
{
    return std::any_of(ClimbBeanstalkTaskDatas.begin(), ClimbBeanstalkTaskDatas.end(),
                       [=](const auto& row) { return row.ActivityID == activityID && row.PhaseID == phaseID; });
}
