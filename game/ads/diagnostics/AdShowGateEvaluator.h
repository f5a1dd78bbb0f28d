#pragma once

#include <string>

// Whether an interstitial may be shown and whether one is there, each with the reason that is reported.
struct AdShowGateResult {
    bool Passed = false;
    std::string Reason;

    const char* Result() const { return Passed ? "pass" : "fail"; }
};
using AdShowReadyResult = AdShowGateResult;

struct AdShowGateEvaluator {
    static constexpr float InitGraceSeconds = 300; // until then it is no wonder that ads have not started

    static AdShowGateResult Evaluate(long level, long requiredLevel, bool removeAds, bool initComplete,
                                     float secondsSinceInit, bool managerExists)
    {
        if (level <= requiredLevel)
            return {false, "below_level"};
        if (removeAds)
            return {false, "remove_ads"};
        if (!initComplete && secondsSinceInit <= InitGraceSeconds)
            return {false, "init_grace"};
        return managerExists ? AdShowGateResult{true, "na"} : AdShowGateResult{false, "no_manager"};
    }
    static AdShowReadyResult EvaluateReady(bool managerExists, bool loaded, bool networkNotReachable)
    {
        if (!managerExists)
            return {false, "no_manager"};
        if (!loaded)
            return {false, networkNotReachable ? "no_net" : "no_fill"};
        return {true, "na"};
    }
};
