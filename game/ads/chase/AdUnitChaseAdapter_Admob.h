#pragma once

#include "game/ads/chase/AdmobAdChaseCoordinator.h"

// The chase as one unit: it stands where the ordinary interstitials or rewarded ads would. How far it goes depends on
// the memory of the device.
class AdUnitChaseAdapter_Admob : public AdUnitBase, public IAdChaseAdapter {
public:
    AdUnitChaseAdapter_Admob(bool isRV, std::function<AdChaseFallbackAnchor()> readAnchor);

    void LoadAd(const AdsIdList& ids) override;
    bool IsLoaded() override { return coordinator->HasReadyAd(); }
    bool Show(const std::string& userData) override { return coordinator->TryShow(userData, DiagnosticShow); }
    void Update(float elapseSeconds, float realElapseSeconds) override;
    void Dispose() override;
    int ReadyCandidateCount() const override { return coordinator->ReadyCandidateCount(); }
    int64_t GetReadyHeadPriceMicrosNoHistory() const override
    {
        return coordinator->GetReadyHeadPriceMicrosNoHistory();
    }

    // --- For developers, and for programs of theirs that play the networks' part
    AdmobAdChaseCoordinator& Chase() { return *coordinator; }
    bool IsEditorSimulationActive = false; // theirs alone: the game itself does not go by it

protected:
    std::string DiagnosticAdType() const override { return isRV ? "rv" : "int"; }

private:
    const bool isRV;
    const std::shared_ptr<AdmobAdChaseCoordinator> coordinator;
};
