/*
 * Keeps the beanstalk's progress and fires ClimbBeanstalkInfoChanged when the activity or streak
 * really changes, or when Init starts a round.
 */
#include "game/data/models/ClimbBeanstalkModel.h"

#include "game/data/tables/DTClimbBeanstalkScheduleData.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"

MODEL(8, ClimbBeanstalkModel)

void ClimbBeanstalkModel::SetAndTell(int& field, int value)
{
    if (Set(field, value))
        GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::ClimbBeanstalkInfoChanged));
}

DateTime ClimbBeanstalkModel::EndTime()
{
    // The default of 2000 means not yet set; the schedule's answer reaches the store only with a
    // later save.
    if (Data.endTime.Year() <= 2000)
        Data.endTime = DTClimbBeanstalkScheduleData::Get().GetNowActiveActivityEndTime();
    return Data.endTime;
}

void ClimbBeanstalkModel::Init(int activityId, int phaseId)
{
    Data.currentActivityID = activityId;
    Data.currentPhaseID = phaseId;
    // The finished activities, endTime and everShowedFirstTimeIntro outlast a new round.
    Data.currentWinStreak = Data.highestClaimRewardNum = Data.lastWinStreakNum = 0;
    Data.everShowedIntro = Data.needFlyReward = false;
    SaveToLocal();
    GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::ClimbBeanstalkInfoChanged));
}

void ClimbBeanstalkModel::ClearModelData()
{
    // Data in memory stays as it was.
    PlayerPrefsPro::DeleteKey(PrefName());
    PlayerPrefsPro::Save();
}
