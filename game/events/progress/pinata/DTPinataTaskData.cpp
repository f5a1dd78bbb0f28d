/*
 * Turns the flat table of pinata rows into the ladder of one activity, and looks up the type of a
 * single pinata.
 */
#include "game/events/progress/pinata/DTPinataTaskData.h"

#include "game/data/tables/Cells.h"

Ladder DTPinataTaskData::PinatasOf(int activityID) const
{
    std::vector<RewardTask> pinatas;
    // Stages follow row order and Index is not read here, so rows must stand in Index order to
    // match GetPinataType.
    for (const PinataStage& row : PinataStages)
        if (row.ActivityID == activityID)
            pinatas.push_back({row.TargetNum, Cells::Rewards(row.Reward, row.RewardNum)});
    return Ladder(std::move(pinatas));
}

int DTPinataTaskData::GetPinataType(int activityID, int index) const
{
    for (const PinataStage& row : PinataStages)
        if (row.ActivityID == activityID && row.Index == index)
            return row.PinataType;
    return 1;
}
