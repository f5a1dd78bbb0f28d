/*
 * Reports the steps of one show into the tracker and decides how the show ended. Closed and Failed
 * send the network's step first and finish with Terminal, which starts the thirty seconds in which
 * late steps are still accepted. A binding without a tracker drops everything.
 */
#include "game/ads/diagnostics/AdDiagnosticShowBinding.h"

#include "game/ads/diagnostics/AdShowErrorExtras.h"

void AdDiagnosticShowBinding::Record(const std::string& step, const std::string& result, const std::string& reason,
                                     const Extras& extras)
{
    if (!show.Tracker || (ClosedAtMs && nowMs() - *ClosedAtMs > AdDiagnosticTracker::AttributionRetentionMs))
        return;
    show.Tracker->RecordShow(
        show.Attempt,
        {.step = step, .result = result, .reason = reason, .attribution = show.Attribution, .extras = extras});
}

void AdDiagnosticShowBinding::Terminal(const std::string& result, const std::string& reason)
{
    Record("attempt_terminal", result, reason);
    if (show.Tracker && show.Attempt)
        show.Tracker->CloseAttempt(show.Attempt->AttemptId);
    // The first end sets the time, so a repeated one does not lengthen the window of this binding.
    if (!ClosedAtMs)
        ClosedAtMs = nowMs();
}

void AdDiagnosticShowBinding::TerminalOnClose()
{
    // The impression has to be recorded before the close. One told later cannot change the result,
    // as the terminal step is sent once for each attempt.
    const bool wasSeen = show.Attempt && show.Attempt->HasRecordedStep("sdk_impression");
    Terminal(wasSeen ? "impression" : "closed_without_impression", "closed");
}

void AdDiagnosticShowBinding::AsyncFallback()
{
    const Extras when{{"snapshot_at", "show_call"}};
    // A missing snapshot counts as no candidate. Either way this only reports; no other ad is
    // shown from here.
    if (!show.FallbackSnapshot || !show.FallbackSnapshot->HasAnyCandidate())
        return Record("fallback_eligible", "false", "no_candidate", when);
    Record("fallback_eligible", "true", "", when);
    Record("fallback_not_executed", "true", "diagnostic_only");
}

void AdDiagnosticShowBinding::Closed()
{
    Record("sdk_closed", "closed");
    TerminalOnClose();
}

void AdDiagnosticShowBinding::Failed(const AdError& error)
{
    Record("sdk_show_failed", "failed", AdShowErrorExtras::ShowErrorReason, AdShowErrorExtras::From(error));
    AsyncFallback();
    Terminal("show_failed", AdShowErrorExtras::ShowErrorReason);
}
