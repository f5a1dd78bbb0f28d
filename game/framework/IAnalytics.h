#pragma once

#include "engine/core/Current.h"

#include <string>
#include <utility>
#include <vector>

// Counts what players do, by the name of an event and what belongs to it.
class IAnalytics : public Current<IAnalytics> {
public:
    using Parameters = std::vector<std::pair<std::string, std::string>>;
    virtual void RecordMessageByEvent(const std::string& event, const Parameters& parameters) = 0;

    static void Record(const std::string& event, const Parameters& parameters = {})
    {
        if (Exists())
            Get().RecordMessageByEvent(event, parameters);
    }

protected:
    IAnalytics() = default;
    ~IAnalytics() = default;
};
