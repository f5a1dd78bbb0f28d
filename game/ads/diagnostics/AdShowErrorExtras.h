/*
 * Turns an error into the three extras that are sent with a failed show.
 */
#pragma once

#include "game/ads/diagnostics/AdDiagnosticTracker.h"
#include "game/ads/diagnostics/ShortText.h"
#include "services/ads/AdServer.h"

// What is reported of an ad that could not be shown.
struct AdShowErrorExtras {
    static constexpr const char* ShowErrorReason = "sdk_show_error";

    static AdDiagnosticTracker::Extras From(const AdError& error)
    {
        // An error that tests as false is sent with code -1, whatever code it holds.
        return From(error ? error.code : -1, error.domain, error.message);
    }
    static AdDiagnosticTracker::Extras From(int code, const std::string& domain, const std::string& message)
    {
        // The message is shortened before it is tested for being empty, so a text of which nothing
        // remains is sent as "na" too.
        return {{"error_code", code},
                {"error_domain", AdDiagnosticTracker::ValueOrNa(domain)},
                {"error_message", AdDiagnosticTracker::ValueOrNa(ShortText(message))}};
    }
};
