#pragma once

#include "engine/core/Current.h"
#include "engine/core/Value.h"

#include <fstream>
#include <string>
#include <utility>
#include <vector>

// What the game reports to its makers, one line of JSON for each event, so that a person can read it. Of two files of
// limited size the older one goes when the newer is full. A real service can take its place.
class EventLog : public Current<EventLog> {
public:
    using Parameters = std::vector<std::pair<std::string, Value>>;

    explicit EventLog(std::string file);

    void Record(const std::string& receiver, const std::string& event, const Parameters& parameters);

    static constexpr size_t LargestFile = 2 << 20; // bytes

private:
    void Open();

    std::string file;
    std::ofstream stream;
    size_t size = 0;
};
