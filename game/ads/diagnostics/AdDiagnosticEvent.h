#pragma once

#include "game/framework/Analytics.h"

// A step of a load or a show, ready to be sent.
struct AdDiagnosticEvent {
    std::string EventName;
    Analytics::Parameters Parameters;
};

// Where the steps go. They come from any thread.
class IAdDiagnosticEventSink {
public:
    virtual ~IAdDiagnosticEventSink() = default;
    virtual void Record(const AdDiagnosticEvent& event) = 0;
};
