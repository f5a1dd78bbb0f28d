#include "game/data/models/ClosedRecords.h"

#include "game/framework/saves/PlayerPrefsPro.h"

#include <algorithm>

namespace {

bool IsEarly(const ClosedRecord& record)
{
    return record.at > DateTime::UtcNow().AddHours(1); // clocks are set right by minutes all the time
}

// Only events of some days are closed that often, and after a week those are over by any clock. Until then, what was
// closed long after the one before it is what a clock that was set ahead has ended.
std::vector<ClosedRecord>::iterator LeastNeeded(std::vector<ClosedRecord>& records)
{
    constexpr double Week = 7;
    if (records.front().at.AddDays(Week) < records.back().at)
        return records.begin();
    const auto distance = [](auto record) { return std::abs((record->at - (record - 1)->at).Ticks()); };
    auto least = records.begin() + 1;
    for (auto each = least; each != records.end(); ++each)
        if (distance(each) < distance(least))
            least = each;
    return least;
}

} // namespace

ClosedRecords::Kept& ClosedRecords::Load()
{
    if (!kept)
        kept = PlayerPrefsPro::GetModel<Kept>(key);
    return *kept;
}

void ClosedRecords::KeepText(std::string record)
{
    constexpr size_t Most = 8;
    std::vector<ClosedRecord>& records = Load().records;
    records.push_back({DateTime::UtcNow(), std::move(record)});
    if (records.size() > Most)
        records.erase(LeastNeeded(records));
    PlayerPrefsPro::SetModel(key, *kept);
}

// Of the last time that the clock was ahead: what was closed on the way back counts for nothing.
std::vector<ClosedRecord>::iterator ClosedRecords::FirstEarly()
{
    std::vector<ClosedRecord>& records = Load().records;
    auto end = records.end();
    while (end != records.begin() && !IsEarly(*(end - 1)))
        --end;
    auto first = end;
    while (first != records.begin() && IsEarly(*(first - 1)) && (first == end || (first - 1)->at <= first->at))
        --first;
    return first == end ? records.end() : first;
}

bool ClosedRecords::HasEarly()
{
    return FirstEarly() != kept->records.end();
}

std::optional<std::string> ClosedRecords::TakeTextBack()
{
    const auto early = FirstEarly();
    if (early == kept->records.end())
        return std::nullopt;
    std::string record = std::move(early->record);
    kept->records.erase(early, kept->records.end()); // and what was closed on the way back
    std::erase_if(kept->records, IsEarly);
    PlayerPrefsPro::SetModel(key, *kept);
    return record;
}
