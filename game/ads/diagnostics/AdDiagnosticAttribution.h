#pragma once

#include <cstdint>
#include <string>
#include <vector>

// The load that an attempt to show was fed from, in the words of AdLoadContext.
struct AdDiagnosticAttribution {
    std::string AttemptId, LoadId, Stack, Source, Stage;
};

// The other ads that could have been shown as well.
struct AdFallbackSnapshot {
    std::string CapturedAt;
    std::vector<AdDiagnosticAttribution> Candidates;
    int ExtraPooledCandidates = 0; // in the pool of the chase

    bool HasAnyCandidate() const { return !Candidates.empty() || ExtraPooledCandidates > 0; }
};

// What was compared when a unit was chosen.
struct AdSelectionPriceContext {
    int64_t ChasePriceMicros = -1;
    int64_t NativePriceMicros = -1;
    int ManagerCandidateCount = 0;
};
