#pragma once

#include "game/ads/diagnostics/AdDiagnosticEvent.h"

// Hands the steps over to the analytics, on the game's thread.
class FirebaseAdDiagnosticEventSink : public IAdDiagnosticEventSink {
public:
    void Record(const AdDiagnosticEvent& event) override;
};
