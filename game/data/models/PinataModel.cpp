#include "game/data/models/PinataModel.h"

#include "game/events/progress/DTPinataScheduleData.h"

MODEL(24, PinataModel)

DateTime PinataModel::EndTime()
{
    if (Data.endTime == DateTime::Min)
        SetEndTime(DTPinataScheduleData::Get().GetNowActiveActivityEndTime());
    return Data.endTime;
}
