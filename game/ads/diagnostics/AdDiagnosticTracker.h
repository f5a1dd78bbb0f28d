#pragma once

#include "game/ads/diagnostics/AdDiagnosticAttribution.h"
#include "game/ads/diagnostics/AdDiagnosticClock.h"
#include "game/ads/diagnostics/AdDiagnosticEvent.h"
#include "game/ads/diagnostics/AdLoadContext.h"
#include "game/ads/diagnostics/AdShowAttemptContext.h"

#include <functional>
#include <map>
#include <mutex>
#include <optional>

// Turns the life of each load and each show into a funnel of events: "ad_load_funnel" and "ad_show_funnel". One install
// in a hundred reports them; on all others nothing is kept and nothing sent. May be told from any thread.
class AdDiagnosticTracker {
public:
    using Extras = Analytics::Parameters; // whatever a step adds; an empty value is sent as "na"
    using Now = std::function<int64_t()>; // milliseconds

    static constexpr int64_t AttributionRetentionMs = 30000; // what comes so long after the end still counts
    static constexpr int64_t ShowWatchdogMs = 90000;

    AdDiagnosticTracker(Now nowMs, bool sampled, std::shared_ptr<IAdDiagnosticEventSink> sink);
    static AdDiagnosticTracker& Shared(); // the game's
    bool IsSampled() const { return isSampled; }

    // --- Loads
    void RegisterLoad(const AdLoadContextRef& load);
    void RecordLoad(const AdLoadContextRef& load, const std::string& step, const std::string& result,
                    const std::string& reason = "", const Extras& extras = {}) const;
    void DisposeLoad(const std::string& loadId, const std::string& reason);

    // --- Shows. A step such as a closing is sent once, whoever tells it first.
    struct Step {
        std::string step, result, reason;
        std::optional<AdDiagnosticAttribution> attribution; // none: as it is known
        std::string fallbackFrom, networkState;
        Extras extras;
    };
    void RecordShow(const AdShowAttemptRef& attempt, const Step& step);
    bool BindSelection(const AdShowAttemptRef& attempt, const std::string& loadId); // the load that it is fed from
    std::optional<AdDiagnosticAttribution> TryGetAttribution(const std::string& attemptId) const;
    void CloseAttempt(const std::string& attemptId);
    void TickWatchdog(); // ends attempts of which no network has said anything; each frame

    static std::string ValueOrNa(const std::string& text) { return text.empty() ? "na" : text; }
    static void AddExtras(Extras& parameters, const Extras& extras);

private:
    struct AttemptRecord {
        std::optional<AdDiagnosticAttribution> Attribution;
        std::optional<int64_t> ClosedAtMs;
        AdShowAttemptRef Attempt;
        std::optional<int64_t> ShowReturnedAtMs; // the watchdog waits since then
        bool SawLifecycleCallback = false;
    };
    void NoteShowReturned(const AdShowAttemptRef& attempt, const Step& step);
    void DisarmWatchdog(const AdShowAttemptRef& attempt);
    void PruneExpired();
    void SafeRecord(const AdDiagnosticEvent& event) const;

    Now nowMs;
    bool isSampled;
    std::shared_ptr<IAdDiagnosticEventSink> sink;
    mutable std::mutex mutex; // of the maps; never held while somebody else is called
    std::map<std::string, AdLoadContextRef> loads;
    std::map<std::string, AttemptRecord> attempts;
};
