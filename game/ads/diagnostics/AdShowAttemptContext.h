#pragma once

#include <cstdint>
#include <memory>
#include <mutex>
#include <set>
#include <string>

// One request to show an interstitial, and which steps it has been through.
class AdShowAttemptContext {
public:
    static std::shared_ptr<AdShowAttemptContext> Create(int level, bool adChaseEnabled, int64_t createdAtMs,
                                                        const std::string& adType);

    bool TryRecordStep(const std::string& step); // true the first time; from any thread
    bool HasRecordedStep(const std::string& step) const;

    std::string AttemptId;
    int Level = 0; // the player's
    bool AdChaseEnabled = false;
    int64_t CreatedAtMs = 0;
    std::string AdType = "int";

private:
    mutable std::mutex mutex;
    std::set<std::string> steps;
};

using AdShowAttemptRef = std::shared_ptr<AdShowAttemptContext>; // null: nobody wants to know
