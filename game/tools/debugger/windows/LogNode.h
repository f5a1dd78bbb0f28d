#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Log.h"
#include "game/tools/debugger/windows/StackTrace.h"

#include <string>

// One message of the log, and when it came.
struct LogNode {
    DateTime LogTime; // UTC
    int LogFrameCount = 0;
    LogLevel LogType = LogLevel::Info;
    std::string LogMessage;
    StackTrace StackTrack;

    static LogNode Create(LogLevel logType, std::string_view logMessage, StackTrace stackTrack);
};
