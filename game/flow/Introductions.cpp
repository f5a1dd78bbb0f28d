#include "game/flow/Introductions.h"

#include "game/flow/ArrivalStep.h"
#include "game/framework/Log.h"

#include <algorithm>
#include <limits>
#include <ranges>

MODEL(35, Introductions)

namespace {

// Steps that introduce an event, as the levels up to this one open them.
std::vector<std::string> OpenedBy(int level = std::numeric_limits<int>::max())
{
    std::vector<std::pair<int, std::string>> opened;
    for (const auto& [order, name, step] : ArrivalStep::All)
        if (step.introducedAt && *step.introducedAt <= level)
            opened.emplace_back(*step.introducedAt, name);
    std::ranges::stable_sort(opened, {}, &std::pair<int, std::string>::first);
    std::vector<std::string> all;
    std::ranges::copy(opened | std::views::values, std::back_inserter(all));
    return all;
}

bool IsDue(const std::string& event)
{
    const ArrivalStep* step = ArrivalStep::Find(event);
    bool isDue = false;
    Guarded("Introduction", [&] { isDue = step && step->IsCalledFor(ProcedureSkipType::GameToMap); });
    return isDue;
}

} // namespace

// Whoever is suddenly much further has come from another phone, and knows what has opened by then.
void Introductions::Arrive(int level)
{
    constexpr int MostAtOnce = 10;
    if (level > Data.LastLevel + MostAtOnce)
        Data.Known = OpenedBy(level);
    if (level != Data.LastLevel)
        SaveToLocal();
    Data.LastLevel = level;
}

bool Introductions::IsNew(const std::string& event) const
{
    const ArrivalStep* step = ArrivalStep::Find(event);
    return Data.LastLevel > 0 && step && step->introducedAt && std::ranges::find(Data.Known, event) == Data.Known.end();
}

bool Introductions::IsTurnOf(const std::string& event) const
{
    if (!IsNew(event))
        return true;
    constexpr int LevelsBetween = 5;
    if (Data.LastDay == DateTime::Today() && Data.LastLevel < Data.MetAtLevel + LevelsBetween)
        return false;
    const std::vector<std::string> all = OpenedBy();
    const auto first =
        std::ranges::find_if(all, [this](const std::string& each) { return IsNew(each) && IsDue(each); });
    return first != all.end() && *first == event;
}

void Introductions::Meet(const std::string& event)
{
    if (!IsNew(event))
        return;
    Data.Known.push_back(event);
    Data.LastDay = DateTime::Today();
    Data.MetAtLevel = Data.LastLevel;
    SaveToLocal();
}
