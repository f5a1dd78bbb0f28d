#pragma once

#include "engine/core/Enums.h"

#include <functional>
#include <string>
#include <string_view>

ENUM(LogLevel, Debug, Info, Warning, Error, Fatal)

// Where the engine's messages go. The game's own logging facade writes here too. Callable from any thread; the
// default sink prints to standard error.
void WriteLog(LogLevel level, std::string_view message);

using LogSink = std::function<void(LogLevel level, std::string_view message)>;
LogSink SetLogSink(LogSink sink); // returns the one before

inline void LogDebug(std::string_view message)
{
    WriteLog(LogLevel::Debug, message);
}
inline void LogInfo(std::string_view message)
{
    WriteLog(LogLevel::Info, message);
}
inline void LogWarning(std::string_view message)
{
    WriteLog(LogLevel::Warning, message);
}
inline void LogError(std::string_view message)
{
    WriteLog(LogLevel::Error, message);
}

// Says a thing once a run, for faults that would repeat each frame.
void LogOnce(LogLevel level, std::string_view message);

// Runs what others gave us. An exception is logged with the name of the place, and life goes on. True when all was
// well.
template <class F> bool Guarded(std::string_view place, F&& action);

// Inside a catch block.
void LogException(std::string_view place);
std::string ExceptionText();

template <class F> bool Guarded(std::string_view place, F&& action)
{
    try {
        action();
        return true;
    } catch (...) {
        LogException(place);
        return false;
    }
}
