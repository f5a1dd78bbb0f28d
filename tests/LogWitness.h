#pragma once

#include "engine/core/Log.h"

#include <string>

// Takes down what is logged, from warnings upwards, in place of printing it.
class LogWitness {
public:
    explicit LogWitness(LogLevel from = LogLevel::Warning)
        : before(SetLogSink([this, from](LogLevel level, std::string_view message) {
              if (level >= from)
                  said.append(message) += '\n';
          }))
    {
    }
    ~LogWitness() { SetLogSink(std::move(before)); }

    std::string Said() { return std::exchange(said, {}); }

private:
    std::string said;
    LogSink before;
};
