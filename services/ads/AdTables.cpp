/*
 * Reads two text tables at the first question that needs them and keeps them as maps. A row of
 * AdUnits holds a list, an id and a floor, and the order of rows becomes the order of ids; a row
 * of AdFloors holds a group name and then its floors.
 */
#include "services/ads/AdTables.h"

#include "engine/assets/Assets.h"
#include "engine/core/Log.h"

#include <sstream>
#include <utility>

namespace {

template <class Take> void ForEachRow(const char* table, Take take)
{
    std::istringstream lines(Assets::Get().LoadText(AssetKind::Data, table));
    for (std::string line; std::getline(lines, line);)
        if (!line.empty() && line.front() != '#')
            take(std::istringstream(line));
}

template <class Map> const typename Map::mapped_type& Find(const Map& map, const std::string& name)
{
    // Static, so that the reference handed back outlives the call.
    static const typename Map::mapped_type nothing;
    const auto found = map.find(name);
    if (found == map.end())
        LogOnce(LogLevel::Error, "The ad tables know nothing of " + name);
    return found == map.end() ? nothing : found->second;
}

} // namespace

void AdTables::Read()
{
    if (std::exchange(isRead, true))
        return;
    ForEachRow("AdUnits", [this](std::istringstream row) {
        std::string list, id;
        float floor = 0;
        row >> list >> id >> floor;
        lists[list].push_back(id);
        places[id] = floor;
    });
    ForEachRow("AdFloors", [this](std::istringstream row) {
        std::string groups;
        row >> groups;
        // Ends with the row, or at the first word that is no number.
        for (float floor = 0; row >> floor;)
            floors[groups].push_back(floor);
    });
}

const AdTables::Ids& AdTables::IdsOf(const std::string& list)
{
    Read();
    return Find(lists, list);
}

const std::vector<float>& AdTables::FloorsOf(const std::string& groups)
{
    Read();
    return Find(floors, groups);
}

float AdTables::FloorOfPlace(const std::string& id)
{
    Read();
    const auto found = places.find(id);
    return found == places.end() ? 0 : found->second;
}

float AdTables::FloorOfGroup(const std::string& name)
{
    // INTGroup7 splits into INTGroup and 7, which is index 6 of its floors. A name without a
    // number gives 0, and so does a number past the last floor. Number 0 wraps round to the
    // largest size_t and fails the same check.
    const size_t digits = name.find_last_not_of("0123456789") + 1;
    if (digits == name.size())
        return 0;
    const std::vector<float>& all = FloorsOf(name.substr(0, digits));
    const size_t place = std::stoul(name.substr(digits)) - 1;
    return place < all.size() ? all[place] : 0;
}
