#include "game/data/models/ClosedRecords.h"

#include "game/framework/saves/PlayerPrefsPro.h"

#include <algorithm>
#include <utility>

namespace {

// Clocks are set right by minutes all the time.
DateTime Soon()
{
    return DateTime::UtcNow().AddHours(1);
}

// Only events of some days are closed that often, and after a week those are over by any clock. Until then, what was
// there for long is what a clock that was set ahead has ended.
std::vector<ClosedRecord>::iterator LeastNeeded(std::vector<ClosedRecord>& records)
{
    constexpr double Week = 7;
    if (records.front().at.AddDays(Week) < records.back().at)
        return records.begin();
    return std::ranges::min_element(records, {}, [](const ClosedRecord& each) { return each.at - each.from; });
}

} // namespace

ClosedRecords::Kept& ClosedRecords::Load()
{
    if (!kept)
        kept = PlayerPrefsPro::GetModel<Kept>(key);
    return *kept;
}

void ClosedRecords::Look()
{
    const DateTime now = DateTime::UtcNow();
    if (now >= Load().since)
        return;
    kept->since = now;
    PlayerPrefsPro::SetModel(key, *kept);
}

void ClosedRecords::KeepText(std::string record)
{
    constexpr size_t Most = 8;
    if (isIgnoring)
        return;
    std::vector<ClosedRecord>& records = Load().records;
    const DateTime now = DateTime::UtcNow(), from = std::exchange(kept->since, now);
    if (from.AddHours(1) < now) // else it has only passed by
        records.push_back({from, now, std::move(record)});
    if (records.size() > Most)
        records.erase(LeastNeeded(records));
    PlayerPrefsPro::SetModel(key, *kept);
}

// Of all that was closed at a time that is still to come, what was there last when it was as late as now. Older
// versions have not noted that: then it is the first.
std::vector<ClosedRecord>::iterator ClosedRecords::Early()
{
    const auto wasThere = [](const ClosedRecord& record) {
        return record.from != DateTime::Min && record.from <= Soon();
    };
    std::vector<ClosedRecord>& records = Load().records;
    auto early = records.end();
    for (auto each = records.begin(); each != records.end(); ++each)
        if (each->at > Soon() && (early == records.end() || wasThere(*each)))
            early = each;
    return early;
}

bool ClosedRecords::HasEarly()
{
    return Early() != Load().records.end();
}

std::optional<std::string> ClosedRecords::TakeTextBack()
{
    const auto early = Early();
    if (early == kept->records.end())
        return std::nullopt;
    std::string record = std::move(early->record);
    kept->since = std::min(early->from, DateTime::UtcNow());
    kept->records.erase(early, kept->records.end()); // and what was closed on the way back
    std::erase_if(kept->records, [](const ClosedRecord& each) { return each.at > Soon(); });
    PlayerPrefsPro::SetModel(key, *kept);
    return record;
}
