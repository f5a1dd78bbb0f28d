/*
 * Reads one fixed pattern of time; a start that cannot be read becomes DateTime::Max, so
 * FindActive passes its row over.
 */
#include "game/data/tables/ScheduleTime.h"

#include "game/framework/Log.h"

DateTime ReadScheduleTime(const std::string& text)
{
    DateTime time;
    if (DateTime::TryParse(text, "yyyy/MM/dd HH:mm:ss", time))
        return time;
    Log::Error("\"" + text + "\" is no time of a schedule");
    return DateTime::Max;
}
