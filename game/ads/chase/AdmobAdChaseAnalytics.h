/*
 * Declares the chase's analytics as static methods, split by who sends them: the first group only
 * from installs that report ad loading and showing, the second from any install. The ad type is
 * passed as text, and the two label functions turn stages and outcomes into the words that the
 * events use. The caller supplies the figures, since nothing is stored here.
 */
#pragma once

#include "game/ads/chase/AdChaseLateSource.h"
#include "game/ads/chase/AdChaseLoadRequestContext.h"

#include <cstdint>
#include <string>

// What the chase reports. Its single steps come from the few installs only that report how ads load and show.
struct AdmobAdChaseAnalytics {
    static const char* StageLabel(AdChaseStagePriority stage);
    static const char* LateOutcomeLabel(AdChaseLateOutcome outcome);

    // --- From those few
    static void LogLaunched(const std::string& adType, const std::string& stage, double baseEcpm, int targetGroupIndex,
                            int chaseIndex, const std::string& origin, int retryCount);
    static void LogChaserMatched(const std::string& adType, const std::string& stage, int matchedIndex,
                                 double matchedEcpm, int attemptCount, const std::string& origin);
    static void LogChainStopped(const std::string& adType, const std::string& stage, const std::string& reason,
                                int finalPoolSize, double finalHeadEcpm);
    static void LogRescueNoAnchor(const std::string& adType);
    // Gathers the many values of a late fill, so that they are set by name and not by position.
    struct LateFill {
        std::string adType, network, source;
        AdChaseStagePriority role = AdChaseStagePriority::Root;
        // Stays -1 unless the caller sets an index, since 0 may be a real one.
        int kvIndex = -1;
        int64_t latePriceMicros = 0;
        AdChaseLateOutcome outcome = AdChaseLateOutcome::Destroyed;
    };
    static void LogLateFill(const LateFill& fill);

    // --- From all
    static void LogPoolSizeOnShow(const std::string& adType, int poolSize, double headEcpm);
    // Both durations are in milliseconds, whereas LogPriceCompared takes its age in seconds.
    static void LogRoundRestart(const std::string& adType, int throttledMs, bool poolAddSinceLast,
                                const std::string& trigger, int roundId, int pipelineIdleMs);
    static void LogDiscarded(const std::string& adType, const std::string& reason, double ecpm,
                             AdChaseStagePriority stage);
    static void LogPriceCompared(const std::string& adType, int64_t chasePrice, int64_t nativePrice,
                                 const std::string& selected, double nativePriceAgeSec);
    static void LogLoadExtrasMissing(const std::string& adType, bool hasResponseInfo);
    static void LogPrecisionUnknown(const std::string& adType, const std::string& precision);
    static void LogCloudX(const char* event, const std::string& adType); // "CloudX_Stage3_SdkNotReady" and the like
};
