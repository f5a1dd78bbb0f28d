/*
 * Wraps a copy of each event in a Replies call that records it in the analytics.
 */
#include "game/ads/diagnostics/FirebaseAdDiagnosticEventSink.h"

#include "services/Replies.h"

void FirebaseAdDiagnosticEventSink::Record(const AdDiagnosticEvent& event)
{
    Replies::Get().Call([event] { Analytics::Record(event.EventName, event.Parameters); });
}
