#pragma once

#include "game/ads/diagnostics/AdDiagnosticTracker.h"

#include <mutex>

struct AdError;

// The attempt that a unit was chosen for, and what was known then.
struct AdDiagnosticShow {
    AdShowAttemptRef Attempt;
    std::optional<AdDiagnosticAttribution> Attribution;
    std::optional<AdFallbackSnapshot> FallbackSnapshot;
    std::optional<AdSelectionPriceContext> SelectionPrices;
    AdDiagnosticTracker* Tracker = nullptr;
};

// A load and its tracker, kept by a callback of the network: it reports into the load that it belongs to, whatever the
// unit is doing by then.
struct AdDiagnosticLoadBinding {
    AdDiagnosticTracker* Tracker = nullptr;
    AdLoadContextRef Context;

    void Record(const std::string& step, const std::string& result, const std::string& reason = "",
                const AdDiagnosticTracker::Extras& extras = {}) const
    {
        if (Tracker)
            Tracker->RecordLoad(Context, step, result, reason, extras);
    }
};

// The same for a show. It goes on reporting for half a minute after its end. One of no show reports nothing.
class AdDiagnosticShowBinding {
public:
    using Extras = AdDiagnosticTracker::Extras;

    explicit AdDiagnosticShowBinding(AdDiagnosticShow show = {},
                                     AdDiagnosticTracker::Now nowMs = AdDiagnosticClock::NowMs)
        : show(std::move(show)), nowMs(std::move(nowMs))
    {
    }

    void Record(const std::string& step, const std::string& result, const std::string& reason = "",
                const Extras& extras = {});
    void Terminal(const std::string& result, const std::string& reason); // the first one counts
    void TerminalOnClose();
    void AsyncFallback(); // tells whether another ad could have been shown

    // --- Its end, as AdMob tells it
    void Closed();
    void Failed(const AdError& error);

private:
    AdDiagnosticShow show;
    AdDiagnosticTracker::Now nowMs;
    std::optional<int64_t> ClosedAtMs;
};

// What a unit's last show is reported into. The network does so from threads of its own, while the unit may be going on
// to the next.
class LastShowBinding {
public:
    LastShowBinding& operator=(AdDiagnosticShowBinding next)
    {
        std::lock_guard lock(mutex);
        last = std::move(next);
        return *this;
    }
    void Record(const std::string& step, const std::string& result, const std::string& reason = "",
                const AdDiagnosticShowBinding::Extras& extras = {})
    {
        std::lock_guard lock(mutex);
        last.Record(step, result, reason, extras);
    }
    void Closed()
    {
        std::lock_guard lock(mutex);
        last.Closed();
    }
    void Failed(const AdError& error)
    {
        std::lock_guard lock(mutex);
        last.Failed(error);
    }

private:
    std::mutex mutex;
    AdDiagnosticShowBinding last;
};
