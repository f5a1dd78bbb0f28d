/*
 * Keeps a counter for each kind of objective, one for all time and one for the day, and two lists
 * of claimed ids, as entries in PlayerPrefsPro. Nothing is cached, so a read sees the last write
 * at once. Today and SetToday turn the day's entries into one value and back.
 */
#include "game/progression/ObjectiveStore.h"

#include "game/data/tables/Cells.h"
#include "game/framework/saves/PlayerPrefsPro.h"

#include <algorithm>

std::string ObjectiveStore::AllTimeKey(ObjectiveType type)
{
    return "Objective.AllTime_" + ToText(type);
}

std::string ObjectiveStore::DailyKey(ObjectiveType type)
{
    return "Objective.Daily_" + ToText(type);
}

int ObjectiveStore::GetProgressDefault(ObjectiveType type)
{
    // The comparison becomes 1 or 0 and holds for both counters, so an untouched daily login
    // counter reads 1 too.
    return type == ObjectiveType::Continuous_Login || type == ObjectiveType::Accumulated_Login;
}

int ObjectiveStore::GetProgress(ObjectiveType type, bool isAllTime)
{
    return PlayerPrefsPro::GetInt(isAllTime ? AllTimeKey(type) : DailyKey(type), GetProgressDefault(type));
}

void ObjectiveStore::SetProgress(ObjectiveType type, bool isAllTime, int value)
{
    PlayerPrefsPro::SetInt(isAllTime ? AllTimeKey(type) : DailyKey(type), value);
}

std::vector<int> ObjectiveStore::LoadClaimedIds(bool isAllTime)
{
    std::vector<int> ids;
    const std::string text = PlayerPrefsPro::GetString(isAllTime ? ClaimedAllTimeKey : ClaimedDailyKey);
    // Pieces that are no number and repeated ids are dropped, in the order of first appearance:
    // "101_x_205_101" gives 101, 205.
    for (std::string_view piece : Cells::Split(text, '_'))
        if (const std::optional<int> id = Cells::ToInt(piece);
            id && std::find(ids.begin(), ids.end(), *id) == ids.end())
            ids.push_back(*id);
    return ids;
}

void ObjectiveStore::SaveClaimedIds(bool isAllTime, const std::vector<int>& ids)
{
    std::string text;
    for (int id : ids)
        text += (text.empty() ? "" : "_") + std::to_string(id);
    PlayerPrefsPro::SetString(isAllTime ? ClaimedAllTimeKey : ClaimedDailyKey, text);
}

GoalsOfDay ObjectiveStore::Today()
{
    GoalsOfDay day{.claimed = LoadClaimedIds(false), .daysInARow = GetProgress(ObjectiveType::Continuous_Login, true)};
    // Zeros are left out, and SetToday writes 0 for a missing kind, so the round trip is exact.
    for (ObjectiveType type : AllOf<ObjectiveType>())
        if (const int progress = GetProgress(type, false); progress != 0)
            day.progress[type] = progress;
    return day;
}

void ObjectiveStore::SetToday(const GoalsOfDay& day)
{
    // Goes through the whole enum, not just the map, so that no counter of another day survives.
    for (ObjectiveType type : AllOf<ObjectiveType>())
        SetProgress(type, false, day.progress.contains(type) ? day.progress.at(type) : 0);
    SaveClaimedIds(false, day.claimed);
    SetProgress(ObjectiveType::Continuous_Login, true, day.daysInARow);
}
