#pragma once

#include "game/progression/ObjectiveTables.h"

#include <map>
#include <string>
#include <vector>

// How far the player has come today, and the streak of days that leads here.
struct GoalsOfDay {
    std::map<ObjectiveType, int> progress;
    std::vector<int> claimed;
    int daysInARow = 1;

    FIELDS(GoalsOfDay, void, progress, claimed, daysInARow)
};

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

GoalsOfDay Today();
void SetToday(const GoalsOfDay& day);

} // namespace ObjectiveStore
