#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Json.h"

#include <optional>
#include <string>
#include <vector>

struct ClosedRecord {
    DateTime from, at; // by universal time: the earliest at which it was seen, and when it was closed
    std::string record;

    FIELDS(ClosedRecord, void, from, at, record)
};

// What players had in events that are over. Whoever sets the clock ahead ends those that are on; when it is right
// again, each goes on from where it was. What it has paid is marked in its record, so that nothing comes twice.
class ClosedRecords {
public:
    explicit ClosedRecords(const std::string& name) : key("Closed." + name) {}

    void Look(); // now and then: the clock may have gone back
    template <class Record> void Keep(const Record& record) { KeepText(ToJson(record)); }
    void Ignore(bool is) { isIgnoring = is; } // what is closed now has begun while the clock was ahead
    bool HasEarly();                          // something was closed at a time that is still to come
    template <class Record> std::optional<Record> TakeBack()
    {
        Record record;
        const std::optional<std::string> text = TakeTextBack();
        return text && FromJson(record, *text) ? std::optional(std::move(record)) : std::nullopt;
    }

private:
    struct Kept {
        std::vector<ClosedRecord> records; // the oldest first
        DateTime since;                    // the earliest time at which that was seen which is not closed yet

        FIELDS(Kept, void, records, since)
    };

    Kept& Load();
    std::vector<ClosedRecord>::iterator Early();
    void KeepText(std::string record);
    std::optional<std::string> TakeTextBack();

    std::string key;
    std::optional<Kept> kept; // once somebody has asked
    bool isIgnoring = false;
};
