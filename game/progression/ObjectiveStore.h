#pragma once

#include "game/progression/ObjectiveTables.h"

#include <string>
#include <vector>

// What is kept of objectives between runs: a counter for each kind, for ever and for the day, and what was claimed.
namespace ObjectiveStore {

std::string AllTimeKey(ObjectiveType type);
std::string DailyKey(ObjectiveType type);
inline constexpr const char* ClaimedAllTimeKey = "Objective.ClaimedAllTimeObjectiveIds";
inline constexpr const char* ClaimedDailyKey = "Objective.ClaimedDailyObjectiveIds";

int GetProgressDefault(ObjectiveType type); // the first day counts as one
int GetProgress(ObjectiveType type, bool isAllTime);
void SetProgress(ObjectiveType type, bool isAllTime, int value);

std::vector<int> LoadClaimedIds(bool isAllTime); // "101_102_205"
void SaveClaimedIds(bool isAllTime, const std::vector<int>& ids);

} // namespace ObjectiveStore
