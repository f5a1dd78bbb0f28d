/*
 * Follows loads and show attempts by id and sends a funnel event for the steps it is told.
 * RegisterLoad must come before BindSelection, which copies the load's origin into the attempt,
 * where RecordShow looks it up. A show that returned true arms the watchdog, a sign of life from
 * the network disarms it, and TickWatchdog ends attempts that stay silent. Closed attempts keep
 * their record for thirty seconds, for steps that come late. Both maps share one mutex that is not
 * recursive, so a method that takes it must not be called while it is held.
 */
#include "game/ads/diagnostics/AdDiagnosticTracker.h"

#include "game/ads/diagnostics/AdDiagnosticConfig.h"
#include "game/ads/diagnostics/FirebaseAdDiagnosticEventSink.h"
#include "game/framework/PerGame.h"

#include <algorithm>
#include <stdexcept>

namespace {

// Sent once for each attempt.
constexpr std::string_view DeduplicatedCallbackSteps[] = {"sdk_opened",    "sdk_impression",  "sdk_show_failed",
                                                          "sdk_closed",    "paid_raw",        "paid_accepted",
                                                          "paid_rejected", "attempt_terminal"};
// Signs of life from the network.
constexpr std::string_view WatchdogDisarmingSteps[] = {"sdk_opened", "sdk_impression", "sdk_show_failed", "sdk_closed",
                                                       "paid_raw"};

template <size_t Count> bool IsIn(const std::string_view (&steps)[Count], const std::string& step)
{
    return std::ranges::find(steps, step) != std::end(steps);
}

struct SharedTracker {
    AdDiagnosticTracker tracker{AdDiagnosticClock::NowMs, AdDiagnosticConfig::IsCurrentInstallSampled(),
                                std::make_shared<FirebaseAdDiagnosticEventSink>()};
};
PerGame<SharedTracker> shared; // made on the game's thread, by the facade

} // namespace

AdDiagnosticTracker::AdDiagnosticTracker(Now nowMs, bool sampled, std::shared_ptr<IAdDiagnosticEventSink> sink)
    : nowMs(std::move(nowMs)), isSampled(sampled), sink(std::move(sink))
{
    // The parameter of the same name has been moved from by now, so the member is tested.
    if (!this->nowMs)
        throw std::invalid_argument("nowMs");
}

AdDiagnosticTracker& AdDiagnosticTracker::Shared()
{
    return shared->tracker;
}

void AdDiagnosticTracker::AddExtras(Extras& parameters, const Extras& extras)
{
    for (const auto& [name, value] : extras) {
        const Value known = value ? value : Value("na");
        // A name that is already there is overwritten in place, so that an event does not carry it
        // twice: kv_index starts as -1 and becomes 3 if the step adds a kv_index of 3.
        const auto found = std::ranges::find(parameters, name, &Extras::value_type::first);
        if (found != parameters.end())
            found->second = known;
        else
            parameters.emplace_back(name, known);
    }
}

void AdDiagnosticTracker::SafeRecord(const AdDiagnosticEvent& event) const
{
    try {
        // Without a sink the event is dropped, but attempts are still tracked.
        if (sink)
            sink->Record(event);
    } catch (...) { // who only watches must not disturb
    }
}

// --- Loads

void AdDiagnosticTracker::RegisterLoad(const AdLoadContextRef& load)
{
    if (!load || !isSampled)
        return;
    std::lock_guard lock(mutex);
    // The entry stays until DisposeLoad, as PruneExpired looks at attempts only.
    loads[load->LoadId] = load;
}

// Works from the context it is given and not from the map, so steps of a load that has been
// disposed of are still sent.
void AdDiagnosticTracker::RecordLoad(const AdLoadContextRef& load, const std::string& step, const std::string& result,
                                     const std::string& reason, const Extras& extras) const
{
    if (!load || !isSampled || step.empty())
        return;
    AdDiagnosticEvent event{"ad_load_funnel",
                            {{"load_id", load->LoadId},
                             {"step", step},
                             {"result", ValueOrNa(result)},
                             {"reason", ValueOrNa(reason)},
                             {"ad_type", load->AdType},
                             {"stack", load->Stack},
                             {"source", load->Source},
                             {"stage", load->Stage},
                             {"round_id", load->RoundId},
                             {"ad_unit_id", load->AdUnitId},
                             {"kv_index", -1},
                             {"target_ecpm", -1.0},
                             {"elapsed_ms", std::max<int64_t>(0, nowMs() - load->CreatedAtMs)}}};
    AddExtras(event.Parameters, extras);
    SafeRecord(event);
}

void AdDiagnosticTracker::DisposeLoad(const std::string& loadId, const std::string&)
{
    if (!isSampled || loadId.empty())
        return;
    std::lock_guard lock(mutex);
    // Attempts bound to this load hold a copy of its origin and do not need the entry any more.
    loads.erase(loadId);
}

// --- Shows

void AdDiagnosticTracker::RecordShow(const AdShowAttemptRef& attempt, const Step& step)
{
    if (!attempt || !isSampled || step.step.empty())
        return;
    // A repeated step ends here, before it is sent and before it touches the watchdog. Steps
    // outside the list, such as sdk_show_returned, are sent each time.
    if (IsIn(DeduplicatedCallbackSteps, step.step) && !attempt->TryRecordStep(step.step))
        return;
    // What the step brings along wins; the map is asked only when it brings none.
    const auto attribution = step.attribution ? step.attribution : TryGetAttribution(attempt->AttemptId);
    AdDiagnosticEvent event{"ad_show_funnel",
                            {{"attempt_id", attempt->AttemptId},
                             {"step", step.step},
                             {"result", ValueOrNa(step.result)},
                             {"reason", ValueOrNa(step.reason)},
                             {"ad_type", attempt->AdType},
                             {"stack", attribution ? attribution->Stack : "none"},
                             {"source", attribution ? attribution->Source : "none"},
                             {"stage", attribution ? attribution->Stage : "na"},
                             {"load_id", attribution ? attribution->LoadId : "na"},
                             {"fallback_from", ValueOrNa(step.fallbackFrom)},
                             {"level", attempt->Level},
                             {"adchase_enabled", attempt->AdChaseEnabled ? 1 : 0},
                             {"elapsed_ms", std::max<int64_t>(0, nowMs() - attempt->CreatedAtMs)},
                             {"network_state", step.networkState.empty() ? "unknown" : step.networkState}}};
    AddExtras(event.Parameters, step.extras);
    SafeRecord(event);
    if (step.step == "sdk_show_returned")
        NoteShowReturned(attempt, step);
    else if (IsIn(WatchdogDisarmingSteps, step.step))
        DisarmWatchdog(attempt);
    PruneExpired();
}

bool AdDiagnosticTracker::BindSelection(const AdShowAttemptRef& attempt, const std::string& loadId)
{
    if (!attempt || !isSampled || loadId.empty())
        return false;
    std::lock_guard lock(mutex);
    const auto load = loads.find(loadId);
    if (load == loads.end())
        return false;
    const AdLoadContext& found = *load->second;
    // This replaces the whole record, with any closing time and watchdog state in it, so an
    // attempt has to be bound before its show returns.
    attempts[attempt->AttemptId] = {.Attribution = AdDiagnosticAttribution{attempt->AttemptId, found.LoadId,
                                                                           found.Stack, found.Source, found.Stage}};
    return true;
}

std::optional<AdDiagnosticAttribution> AdDiagnosticTracker::TryGetAttribution(const std::string& attemptId) const
{
    std::lock_guard lock(mutex);
    const auto found = attempts.find(attemptId);
    if (found == attempts.end())
        return std::nullopt;
    const std::optional<int64_t>& closed = found->second.ClosedAtMs;
    // Closed at 10000, an attempt still answers at 40000 and no longer at 40001.
    return !closed || nowMs() - *closed <= AttributionRetentionMs ? found->second.Attribution : std::nullopt;
}

void AdDiagnosticTracker::CloseAttempt(const std::string& attemptId)
{
    if (!isSampled || attemptId.empty())
        return;
    std::lock_guard lock(mutex);
    if (const auto found = attempts.find(attemptId); found != attempts.end())
        found->second.ClosedAtMs = nowMs();
}

void AdDiagnosticTracker::NoteShowReturned(const AdShowAttemptRef& attempt, const Step& step)
{
    if (step.result != "true")
        return;
    std::lock_guard lock(mutex);
    // An attempt that was never bound gets its record here, so the watchdog covers it too.
    AttemptRecord& record = attempts[attempt->AttemptId];
    record.Attempt = attempt;
    if (!record.Attribution)
        record.Attribution = step.attribution;
    // The network may call back before the return of the show is recorded; then there is nothing
    // left to wait for. A second return does not restart the wait.
    if (!record.SawLifecycleCallback && !record.ShowReturnedAtMs)
        record.ShowReturnedAtMs = nowMs();
}

void AdDiagnosticTracker::DisarmWatchdog(const AdShowAttemptRef& attempt)
{
    std::lock_guard lock(mutex);
    AttemptRecord& record = attempts[attempt->AttemptId];
    if (!record.Attempt)
        record.Attempt = attempt;
    // Clearing the time alone would not do: a return recorded after this callback would arm the
    // watchdog again.
    record.SawLifecycleCallback = true;
    record.ShowReturnedAtMs.reset();
}

void AdDiagnosticTracker::TickWatchdog()
{
    if (!isSampled)
        return;
    std::vector<AttemptRecord> silent;
    {
        const int64_t now = nowMs();
        std::lock_guard lock(mutex);
        // A show that returned at 5000 is not yet given up at 95000, but is at 95001.
        for (auto& [id, record] : attempts)
            if (!record.ClosedAtMs && record.Attempt && record.ShowReturnedAtMs &&
                now - *record.ShowReturnedAtMs > ShowWatchdogMs) {
                // Closed while the lock is still held, so that the next tick passes over this
                // attempt.
                record.ClosedAtMs = now;
                silent.push_back(record);
            }
    }
    // RecordShow takes the mutex itself, so the copies are reported after it is released. If
    // another end has been sent meanwhile, the timeout is dropped as a repeated step.
    for (const AttemptRecord& record : silent)
        RecordShow(record.Attempt, {.step = "attempt_terminal",
                                    .result = "timeout",
                                    .reason = "no_sdk_callback",
                                    .attribution = record.Attribution});
}

void AdDiagnosticTracker::PruneExpired()
{
    const int64_t now = nowMs();
    std::lock_guard lock(mutex);
    // Attempts without a closing time stay. The limit matches that of TryGetAttribution, so a
    // record goes only once it would no longer answer.
    std::erase_if(attempts, [now](const auto& each) {
        return each.second.ClosedAtMs && now - *each.second.ClosedAtMs > AttributionRetentionMs;
    });
}
