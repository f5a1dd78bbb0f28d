#pragma once

#include "game/ads/diagnostics/AdDiagnosticShowBinding.h"

#include <deque>

class CloudXChaseAds;

// Who shows the ad of which place. That a view was paid may be told only after the ad has closed; for half a minute it
// is still counted to that show.
class CloudXChaseShowOwners {
public:
    static CloudXChaseShowOwners& Of(bool isRV);

    void Register(const std::string& adUnitId, CloudXChaseAds& owner);
    void Unregister(const std::string& adUnitId, const CloudXChaseAds& owner);
    CloudXChaseAds* Get(const std::string& adUnitId) const;               // null: nobody does
    AdDiagnosticShowBinding TakeAttribution(const std::string& adUnitId); // of the oldest show that was not paid yet

private:
    using Binding = std::optional<AdDiagnosticShowBinding>;
    struct Show {
        CloudXChaseAds* owner = nullptr;
        Binding binding; // none: it was paid
    };
    struct Retained {
        AdDiagnosticShowBinding binding;
        int64_t expiresAtMs;
    };
    std::map<std::string, Show> live;
    std::map<std::string, std::deque<Retained>> retained;
};
