#pragma once

#include <functional>
#include <optional>

// Keeps the bucket, one in a thousand, that an install was put into.
class IAdDiagnosticBucketStore {
public:
    virtual ~IAdDiagnosticBucketStore() = default;
    virtual std::optional<int> TryGet() const = 0;
    virtual void Save(int bucket) = 0;
};

class PlayerPrefsAdDiagnosticBucketStore : public IAdDiagnosticBucketStore {
public:
    static constexpr const char* PrefsKey = "AdShowDiagnosticBucket";
    std::optional<int> TryGet() const override;
    void Save(int bucket) override;
};

// Who reports how ads load and show.
struct AdDiagnosticConfig {
    static constexpr int Permille = 1000;
    static constexpr int AdShow_Diagnostic_SamplePermille = 1000;

    static bool IsCurrentInstallSampled();
    static int NormalizeBucket(int bucket) { return (bucket % Permille + Permille) % Permille; }
    static bool IsSampled(int bucket, int samplePermille) { return NormalizeBucket(bucket) < samplePermille; }
    static int ResolveBucket(IAdDiagnosticBucketStore* store, const std::function<int()>& generator);
};
