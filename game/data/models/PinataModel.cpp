#include "game/data/models/PinataModel.h"

#include "game/data/tables/DTPinataScheduleData.h"

MODEL(24, PinataModel)

DateTime PinataModel::EndTime()
{
    if (Data.endTime == DateTime::Min)
        SetEndTime(DTPinataScheduleData::Get().GetNowActiveActivityEndTime());
    return Data.endTime;
}
