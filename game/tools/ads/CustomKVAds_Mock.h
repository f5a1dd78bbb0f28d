#pragma once

#include "game/ads/AdUnitBase.h"
#include "game/ads/admob/KVGroupInfo.h"

#include <string>
#include <vector>

// An ad by price that comes from nowhere: it goes down the ladder when a load fails, is reloaded after it was shown,
// and what it brings decides where the next search begins.
class CustomKVAds_Mock : public AdUnitBase {
public:
    bool SimulateLoadFail = false;
    float SimulateLoadDelay; // seconds
    int64_t MockPaidValue;   // millionths of a dollar
    std::vector<std::string> EventLog;

    bool IsValid() const { return offsetIndex < Invalid; }
    void SetIsValid(bool is) { offsetIndex = is ? 0 : Invalid; }

    bool IsLoaded() override { return IsLoad(); }
    void LoadAd(const AdsIdList& ids) override;
    bool Show(const std::string& tag) override; // empty: it was asked for as an interstitial
    void Dispose() override;
    void HandlePaidEvent();

protected:
    CustomKVAds_Mock(bool isRV, const char* name, float loadDelay, int64_t paidValue)
        : SimulateLoadDelay(loadDelay), MockPaidValue(paidValue), isRV(isRV), name(name)
    {
    }

    virtual void WhenLoaded() {}
    virtual void WhenShown() {}
    virtual void TellClosed(const std::string& tag) = 0;
    void Note(const std::string& event, const std::string& message);

private:
    static constexpr int Invalid = 10000;

    void HandleMockLoaded();
    void HandleMockFailedToLoad();
    void HandleMockClosed();
    void CountPaid();
    void After(float seconds, void (CustomKVAds_Mock::*step)());
    void Load() { LoadAd(nullptr); }
    void LoadAnew();

    const bool isRV;
    const char* const name;
    int offsetIndex = 0; // so far below where a search begins
    KVGroup curKVGroup;
    std::string userData;
};

class InterstitialAds_CustomKV_Mock : public CustomKVAds_Mock {
public:
    InterstitialAds_CustomKV_Mock() : CustomKVAds_Mock(false, "InterstitialAds_CustomKV_Mock", 0.5f, 30000) {}

private:
    void WhenLoaded() override;
    void TellClosed(const std::string& tag) override;
};

class RewardAds_CustomKV_Mock : public CustomKVAds_Mock {
public:
    RewardAds_CustomKV_Mock() : CustomKVAds_Mock(true, "RewardAds_CustomKV_Mock", 1, 50000) {}

protected:
    std::string DiagnosticAdType() const override { return "rv"; }

private:
    void WhenShown() override { isUserEarnedReward = true; }
    void TellClosed(const std::string& tag) override;

    bool isUserEarnedReward = false;
};
