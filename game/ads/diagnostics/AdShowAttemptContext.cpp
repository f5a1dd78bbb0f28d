/*
 * Creates show attempts and remembers which of their steps were told, so that a step can be sent
 * once.
 */
#include "game/ads/diagnostics/AdShowAttemptContext.h"

#include "game/ads/diagnostics/AdDiagnosticId.h"

std::shared_ptr<AdShowAttemptContext> AdShowAttemptContext::Create(int level, bool adChaseEnabled, int64_t createdAtMs,
                                                                   const std::string& adType)
{
    auto attempt = std::make_shared<AdShowAttemptContext>();
    attempt->AttemptId = AdDiagnosticId::NewId();
    attempt->Level = level;
    attempt->AdChaseEnabled = adChaseEnabled;
    attempt->CreatedAtMs = createdAtMs;
    // An empty type leaves the default, "int".
    if (!adType.empty())
        attempt->AdType = adType;
    return attempt;
}

bool AdShowAttemptContext::TryRecordStep(const std::string& step)
{
    std::lock_guard lock(mutex);
    // Lookup and insertion are one act under the lock, so of two threads that tell the same step
    // just one gets true.
    return !step.empty() && steps.insert(step).second;
}

bool AdShowAttemptContext::HasRecordedStep(const std::string& step) const
{
    std::lock_guard lock(mutex);
    return steps.contains(step);
}
