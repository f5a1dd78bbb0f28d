/*
 * Takes the end time from the schedule when none is stored, and clears the flag of the start panel
 * for a new day.
 */
#include "game/data/models/PinataModel.h"

#include "game/data/models/PlayerBehaviorModelData.h"
#include "game/data/tables/DTPinataScheduleData.h"

MODEL(24, PinataModel)

void PinataBehaviourData::IsRefreshDataByNewDay()
{
    PinataModel::Instance().SetShowedStartPanel(false);
}

DateTime PinataModel::EndTime()
{
    if (Data.endTime == DateTime::Min)
        SetEndTime(DTPinataScheduleData::Get().GetNowActiveActivityEndTime());
    return Data.endTime;
}
