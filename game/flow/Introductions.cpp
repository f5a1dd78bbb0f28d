#include "game/flow/Introductions.h"

#include "game/flow/ArrivalStep.h"
#include "game/framework/Log.h"

#include <algorithm>
#include <ranges>

MODEL(35, Introductions)

namespace {

// Steps that introduce an event, as the levels open them.
std::vector<ProcessType> All()
{
    std::vector<std::pair<int, ProcessType>> opened;
    for (const auto& [number, name, step] : ArrivalStep::All)
        if (step.introducedAt)
            opened.emplace_back(*step.introducedAt, static_cast<ProcessType>(number));
    std::ranges::sort(opened);
    std::vector<ProcessType> all;
    std::ranges::copy(opened | std::views::values, std::back_inserter(all));
    return all;
}

bool IsDue(ProcessType event)
{
    const ArrivalStep* step = ArrivalStep::Find(event);
    bool isDue = false;
    Guarded("Introduction", [&] { isDue = step && (!step->isDue || step->isDue(ProcedureSkipType::GameToMap)); });
    return isDue;
}

} // namespace

// Whoever is suddenly much further has come from another phone, and knows them all.
void Introductions::Arrive(int level)
{
    constexpr int MostAtOnce = 10;
    if (level > Data.Level + MostAtOnce)
        Data.Met = All();
    if (level != Data.Level)
        SaveToLocal();
    Data.Level = level;
}

bool Introductions::IsNew(ProcessType event) const
{
    const ArrivalStep* step = ArrivalStep::Find(event);
    return Data.Level > 0 && step && step->introducedAt && std::ranges::find(Data.Met, event) == Data.Met.end();
}

bool Introductions::IsTurnOf(ProcessType event) const
{
    if (!IsNew(event))
        return true;
    if (Data.LastDay == DateTime::Today())
        return false;
    const std::vector<ProcessType> all = All();
    const auto first = std::ranges::find_if(all, [this](ProcessType each) { return IsNew(each) && IsDue(each); });
    return first != all.end() && *first == event;
}

void Introductions::Meet(ProcessType event)
{
    if (!IsNew(event))
        return;
    Data.Met.push_back(event);
    Data.LastDay = DateTime::Today();
    SaveToLocal();
}
