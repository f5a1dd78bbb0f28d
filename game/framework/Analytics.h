#pragma once

#include "engine/core/Question.h"
#include "engine/core/Value.h"

#include <string>
#include <utility>
#include <vector>

// Counts what players do, by the name of an event and what belongs to it: whole numbers, fractions and texts.
//
//     Analytics::Record("Level_Win", {{"Level", 12}, {"Seconds", 48.5}});
struct Analytics {
    using Parameters = std::vector<std::pair<std::string, Value>>;
    static inline Question<void(const std::string& event, const Parameters&)> Recorder{
        [](const std::string&, const Parameters&) {}};

    static void Record(const std::string& event, const Parameters& parameters = {}) { Recorder(event, parameters); }
};
