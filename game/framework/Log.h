#pragma once

#include "engine/core/Format.h"
#include "engine/core/Log.h"

#include <memory>
#include <string_view>

// Where messages go once they are put together.
class ILogHelper {
public:
    virtual ~ILogHelper() = default;
    virtual void Log(LogLevel level, std::string_view message) = 0;
};

// Writes to the engine's log. A fatal message becomes an exception: whoever said it does not go on.
class DefaultLogHelper : public ILogHelper {
public:
    void Log(LogLevel level, std::string_view message) override;
};

// All diagnostic output of the game. Until a helper is there nothing is said and nothing is put together.
//
//     Log::Warning("{0} not register", name);
class Log {
public:
    static void SetLogHelper(std::unique_ptr<ILogHelper> helper);

    template <class... Arguments> static void Debug(std::string_view text, const Arguments&... arguments)
    {
        Write(LogLevel::Debug, text, arguments...);
    }
    template <class... Arguments> static void Info(std::string_view text, const Arguments&... arguments)
    {
        Write(LogLevel::Info, text, arguments...);
    }
    template <class... Arguments> static void Warning(std::string_view text, const Arguments&... arguments)
    {
        Write(LogLevel::Warning, text, arguments...);
    }
    template <class... Arguments> static void Error(std::string_view text, const Arguments&... arguments)
    {
        Write(LogLevel::Error, text, arguments...);
    }
    static void Fatal(std::string_view text) { Write(LogLevel::Fatal, text); }

private:
    template <class... Arguments>
    static void Write(LogLevel level, std::string_view text, const Arguments&... arguments)
    {
        if (!helper)
            return;
        if constexpr (sizeof...(arguments) == 0)
            helper->Log(level, text); // braces in it mean nothing
        else
            helper->Log(level, Format(text, arguments...));
    }
    static inline std::unique_ptr<ILogHelper> helper; // of the process: each game sets its own
};
