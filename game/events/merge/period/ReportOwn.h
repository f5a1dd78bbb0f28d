#pragma once

#include "game/events/merge/period/MergeManager.h"
#include "game/framework/Analytics.h"

// For what is only counted in the themes that are counted by themselves.
inline void ReportOwn(const std::string& event, const Analytics::Parameters& parameters = {})
{
    if (const std::string own = MergeManager::ReportName(event); own != event)
        Analytics::Record(own, parameters);
}
