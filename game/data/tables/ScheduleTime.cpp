#include "game/data/tables/ScheduleTime.h"

#include "engine/core/Log.h"

DateTime ReadScheduleTime(const std::string& text)
{
    DateTime time;
    if (DateTime::TryParse(text, "yyyy/MM/dd HH:mm:ss", time))
        return time;
    LogError("\"" + text + "\" is no time of a schedule");
    return DateTime::Max;
}
