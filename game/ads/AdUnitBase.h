#pragma once

#include "engine/core/Object.h"
#include "game/ads/AdsEventQueue.h"
#include "game/ads/IAdUnit.h"
#include "game/ads/diagnostics/AdDiagnosticShowBinding.h"

#include <limits>
#include <memory>
#include <optional>

// What all ad units share: a queue that brings the network's news into the game's frames, the walk through the ids, the
// time-out of a load, pauses that grow with the failures, and a price that may grow old. The manager owns the units;
// one that is let go from inside its own events lives until they are over.
//
// A unit's LoadAd asks its network for CurAdsId, when BeginLoad says so. If that fails: Dispose, LoadFail, ReloadLater.
class AdUnitBase : public Object, public IAdUnit {
public:
    static constexpr float Never = std::numeric_limits<float>::infinity();

    virtual void Update(float elapseSeconds, float realElapseSeconds);
    virtual bool IsLoadedForShow() { return IsLoaded(); }
    void LoadAd(const AdsIdList& ids) override; // arms the time-out
    void Dispose() override;                    // what was queued is dropped: queue what must follow after it
    virtual void Teardown() { Dispose(); }      // nobody needs it any more
    int64_t GetPrice() const override { return adsPrice; }
    virtual std::string CurAdsId() const { return AdsIdModel ? AdsIdModel->GetCurAdsId() : ""; }

    virtual int GetHeight() { return 0; } // these three are a banner's
    virtual void ShowBanner() {}
    virtual void HideBanner() {}

    const AdsIdList& AdsIds() const { return adsIds; }
    void SetAdsIds(const AdsIdList& ids);
    bool IsLoad() const { return isLoad; }
    void SetAdLoadRevenue(const std::string& revenueStr, double revenue);
    static int64_t ToMicros(double dollars); // 0 when it is none, or too much to be true
    float PaidPriceAgeSeconds() const;       // -1 without a paid price
    static bool IsPaidPriceExpired(float paidTime, float now, float ttlSeconds)
    {
        return paidTime >= 0 && now - paidTime > ttlSeconds;
    }

    std::unique_ptr<IAdsIdModel> AdsIdModel; // null until the first ids
    std::string AdLoadRevenueStr;            // what the network said when the ad was loaded
    double AdLoadRevenue = 0;                // dollars for one view

    // --- Diagnostics
    using Extras = AdDiagnosticTracker::Extras;
    const AdLoadContextRef& DiagnosticLoadContext() const { return loadContext; }
    void SetDiagnosticLoadContext(AdLoadContextRef context) { loadContext = std::move(context); }
    void BindDiagnosticShow(AdDiagnosticShow show) { DiagnosticShow = std::move(show); }
    void ClearDiagnosticShow() { DiagnosticShow = {}; }
    AdDiagnosticLoadBinding CaptureDiagnosticLoadBinding(AdLoadContextRef context = nullptr); // null: of its last load
    void CloseDiagnosticShowAttempt(const std::string& terminalResult, const std::string& terminalReason);
    AdDiagnosticShow DiagnosticShow; // the attempt that it was chosen for
    int AdDiagnosticRoundId = 0;

protected:
    AdUnitBase() = default;

    // --- What a unit says about itself
    virtual bool UsePaidPriceOnly() const { return false; }
    virtual std::string TtlTelemetryAdType() const { return ""; } // empty: nothing is told when it grows old
    virtual AdDiagnosticTracker& LoadDiagnosticTracker() const { return AdDiagnosticTracker::Shared(); }
    virtual std::string DiagnosticAdType() const { return "int"; }
    virtual void OnLoadTimeout();
    virtual void EndShow() {} // the ad has gone: a reward is due, and another ad; also when its network keeps silent

    // --- Loading
    struct LoadTexts { // what a unit says of a load, each after its name
        std::string name;
        const char* noIds = " adUnitId is invalid!";
        const char* isLoaded = " adUnitId already load:";
        const char* start = " Start Load..."; // null: it says that itself
    };
    bool BeginLoad(const LoadTexts& texts, const AdsIdList& ids); // false: there is no id, or an ad already
    void ReloadLater(const AdsIdList& ids);                       // after the pause that is due
    void Enqueue(Action action, float delayTime = 0) { eventQueue.Add(std::move(action), delayTime); }
    float AdsDelayLoadTime() const; // seconds

    // --- Growing old
    void MarkPaidPrice() { paidPriceTime = Now(); }
    void ApplyRemoteLoadedAdLifeTime(const std::string& remoteKey);
    bool IsLifeTimeExpired() const { return loadedAdLifeTime != 0 && Now() >= loadedAdLifeTime; }
    void ExpireAndScheduleReload();
    void TryRecordTtlExpired(const std::string& kind);
    void BeginShow(const char* state); // the outside has the screen, and what is being seen does not grow old
    static void GrantReward(const std::string& tag, float pause = 0); // whoever asked for the ad has earned it
    static float Now();                                               // seconds of real time

    static constexpr const char* TtlKindAdLifetime = "ad_lifetime";
    static constexpr const char* TtlKindPaidPrice = "paid_price";

    // --- Diagnostics
    AdLoadContextRef BeginDiagnosticLoad(const std::string& stack, const std::string& source, const std::string& stage,
                                         const std::string& adUnitId, const Extras& extras = {});
    AdLoadContextRef BeginAdoptedDiagnosticLoad(const std::string& stage, const std::string& adUnitId,
                                                const Extras& extras = {});
    void RecordDiagnosticLoadStep(const std::string& step, const std::string& result, const std::string& reason = "",
                                  const Extras& extras = {});
    AdDiagnosticShowBinding CaptureDiagnosticShowBinding() const { return AdDiagnosticShowBinding(DiagnosticShow); }
    void RecordDiagnosticShowStep(const std::string& step, const std::string& result, const std::string& reason = "",
                                  const Extras& extras = {});
    void CloseDiagnosticShowAttemptOnClose() { CaptureDiagnosticShowBinding().TerminalOnClose(); }
    void RecordDiagnosticAsyncFallback() { CaptureDiagnosticShowBinding().AsyncFallback(); }

    float loadAdsTimeOut = -1;      // -1: none is loading
    float untilEndShow = -1;        // seconds of the game, which stands still behind an ad; -1: none is shown
    float loadedAdLifeTime = Never; // the moment when the loaded ad is too old; 0: no lifetime
    int64_t adsPrice = -1;
    bool isLoad = false;

private:
    int DelayTime() const; // more, after each round through the ids
    AdLoadContextRef BeginDiagnosticLoad(AdLoadContextRef context, const char* secondStep, const Extras& extras);

    AdsEventQueue eventQueue;
    AdsIdList adsIds;
    float paidPriceTime = -1;
    AdLoadContextRef loadContext;
};

using AdUnitRef = std::shared_ptr<AdUnitBase>;
