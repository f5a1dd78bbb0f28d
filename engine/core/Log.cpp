/*
 * Hands messages to one replaceable sink, one thread at a time: a single lock guards the sink and
 * what LogOnce has said, and stays held while the sink runs.
 */
#include "engine/core/Log.h"

#include <cstdio>
#include <mutex>
#include <set>
#include <utility>

namespace {

// Recursive, since LogOnce calls WriteLog while holding it.
std::recursive_mutex mutex;

void PrintToStandardError(LogLevel level, std::string_view message)
{
    if (level != LogLevel::Debug)
        std::fprintf(stderr, "%-7s %.*s\n", ToText(level).c_str(), static_cast<int>(message.size()), message.data());
}

std::set<std::string, std::less<>>& SaidOnce()
{
    static std::set<std::string, std::less<>> said;
    return said;
}

LogSink& Sink()
{
    static LogSink sink = PrintToStandardError;
    return sink;
}

} // namespace

void WriteLog(LogLevel level, std::string_view message)
{
    std::lock_guard lock(mutex);
    // An empty sink silences the log; calling it would throw.
    if (Sink())
        Sink()(level, message);
}

LogSink SetLogSink(LogSink sink)
{
    std::lock_guard lock(mutex);
    SaidOnce().clear(); // this one has heard nothing yet
    return std::exchange(Sink(), std::move(sink));
}

void LogOnce(LogLevel level, std::string_view message)
{
    std::lock_guard lock(mutex);
    if (SaidOnce().emplace(message).second)
        WriteLog(level, message);
}

void LogException(std::string_view place)
{
    LogError(std::string(place) + ": " + ExceptionText());
}

std::string ExceptionText()
{
    try {
        // Throws the current exception again to learn its type; with none being handled, this ends
        // the program.
        throw;
    } catch (const std::exception& error) {
        return error.what();
    } catch (...) {
        return "something was thrown that is no exception";
    }
}
