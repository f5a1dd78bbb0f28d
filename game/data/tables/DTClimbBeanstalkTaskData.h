/*
 * Describes the rows of the beanstalk event and the table that holds them. The full list comes
 * with the table, while the recent list is empty until FilterTaskDatas fills it for a phase.
 * Whether hammers still pay out is asked through a question whose default answer is no.
 */
#pragma once

#include "game/data/items/ItemData.h"
#include "game/data/tables/DataTableManager.h"
#include "game/framework/tasks/TaskManagerBase.h"

#include <string>
#include <vector>

struct ClimbBeanstalkTaskDatas {
    int64_t ID = -1;
    int ActivityID = 0;
    int PhaseID = 0;
    int Index = -1;
    TaskTarget Target = TaskTarget::LevelPass;
    int TargetNum = 0;
    // Two lists as text, matched by position: the second holds the amount for the item at the same
    // place in the first.
    std::string Reward, RewardNum;
    int ChestType = -1;

    std::vector<TotalItemData> RewardTypeList() const;
    std::vector<int> RewardNumList() const;

    FIELDS(ClimbBeanstalkTaskDatas, void, ID, ActivityID, PhaseID, Index, Target, TargetNum, Reward, RewardNum,
           ChestType)
};

// The steps of the beanstalk. The event chooses those of its phase.
struct DTClimbBeanstalkTaskData : Table<DTClimbBeanstalkTaskData> {
    // The member has the name of its row type and hides it inside this struct, so the type needs
    // the leading "::".
    std::vector<::ClimbBeanstalkTaskDatas> ClimbBeanstalkTaskDatas;
    std::vector<::ClimbBeanstalkTaskDatas> RecentClimbBeanstalkTaskDatas;

    void FilterTaskDatas(int activityID, int phaseID);
    bool CheckTargetActivityIDAndPhaseIDExist(int activityID, int phaseID) const;
    // The reference shows the list itself, so the next call of FilterTaskDatas changes what its
    // holder sees.
    const std::vector<::ClimbBeanstalkTaskDatas>& GetRecentClimbBeanstalkTaskDatas() const
    {
        return RecentClimbBeanstalkTaskDatas;
    }

    // A finished town needs no more hammers: coins take their place.
    static inline Question<bool()> IsChristmasTownDone{[] { return false; }};

    FIELDS(DTClimbBeanstalkTaskData, void, ClimbBeanstalkTaskDatas)
};
