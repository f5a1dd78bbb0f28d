/*
 * Appends each event as one line of JSON and starts a new file when the old one is full. Record
 * opens the file when it is first needed and again once `size` has passed LargestFile, which makes
 * Open move the full file to ".old". `size` counts the bytes written, so the disk is asked only on
 * opening.
 */
#include "services/analytics/EventLog.h"

#include "engine/core/DateTime.h"
#include "engine/core/Json.h"

#include <filesystem>

namespace fs = std::filesystem;

namespace {

void Append(std::string& line, const std::string& name, const Value& value)
{
    line += ",";
    line += ToJson(name) + ":";
    if (value.Is<bool>())
        line += value.As<bool>() ? "true" : "false";
    else if (value.IsWhole())
        line += std::to_string(value.As<int64_t>());
    else if (value.Is<double>())
        line += ToJson(value.As<double>());
    else
        line += ToJson(value.Or<std::string>(""));
}

} // namespace

EventLog::EventLog(std::string newFile) : file(std::move(newFile)) {}

void EventLog::Open()
{
    std::error_code none;
    const auto found = fs::file_size(file, none);
    // file_size returns the largest possible number when it fails, as for a missing file, so that
    // result counts as 0.
    size = none ? 0 : static_cast<size_t>(found);
    if (size > LargestFile) {
        fs::rename(file, file + ".old", none);
        size = 0;
    }
    stream.close();
    stream.open(file, std::ios::app);
}

void EventLog::Record(const std::string& receiver, const std::string& event, const Parameters& parameters)
{
    // The limit is 2097152 bytes. It is checked before writing, so the last line may run past it.
    if (!stream.is_open() || size > LargestFile)
        Open();
    std::string line = "{\"time\":" + ToJson(DateTime::Now().Format("yyyy-MM-dd HH:mm:ss"));
    Append(line, "to", receiver);
    Append(line, "event", event);
    for (const auto& [name, value] : parameters)
        Append(line, name, value);
    line += "}\n";
    stream << line << std::flush; // the game may be killed at any moment
    size += line.size();
}
