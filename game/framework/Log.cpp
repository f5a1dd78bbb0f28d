/*
 * Installs the helper that receives messages. The default one throws a fatal message without
 * writing it, and puts debug messages in grey colour tags.
 */
#include "game/framework/Log.h"

#include <stdexcept>

void Log::SetLogHelper(std::unique_ptr<ILogHelper> newHelper)
{
    helper = std::move(newHelper);
}

void DefaultLogHelper::Log(LogLevel level, std::string_view message)
{
    if (level >= LogLevel::Fatal)
        throw std::runtime_error(std::string(message));
    if (level == LogLevel::Debug)
        WriteLog(level, Format("<color=#888888>{0}</color>", message));
    else
        WriteLog(level, message);
}
