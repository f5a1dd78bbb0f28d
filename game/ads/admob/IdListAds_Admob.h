#pragma once

#include "game/ads/AdUnitBase.h"
#include "game/ads/AdsType.h"
#include "game/ads/value/AdsLongTermEcpm.h"
#include "services/ads/AdServer.h"

// What all units share that fill the screen and load the ids they are given: native ones, and the plain ones of AdMob.
// They differ in what their network is asked, and in the lines of a table. The network's news may come on any thread:
// there a unit only reports and queues.
class IdListAds_Admob : public AdUnitBase {
public:
    bool IsLoaded() override;
    void LoadAd(const AdsIdList& ids) override;
    bool Show(const std::string& userData) override;
    void Dispose() override;

protected:
    enum class Reward { Never, WithTag, Always }; // who gets one when the ad is closed
    struct Kind {
        const char* name; // in messages
        AdsType type;
        const char* state;      // the outside activity that it is
        const char* paidSource; // in reports of income
        const char* ttlType;    // and of ads that grew old
        const char* paidText;   // in the log: it has paid, and that counts as income
        const char* incomeText;
        const char* noIdsText = " adUnitId is invalid!";
        const char* failedToLoadText = " FailedToLoad...";
        Reward reward = Reward::Never;
        bool isRV = false;           // its price counts among those of rewarded ads
        const char* stack = nullptr; // null: its loads and shows are not reported
        const char* source = "native_admob";
        const char* stage = "na";
        const char* loadedEvent = nullptr; // of the analytics
        const char* incomeEvent = "Int_Ads_Income_Memosize";
        std::optional<AdEcpmCategory> category = std::nullopt;

        bool IsNative() const { return type > AdsType::Reward; }
    };
    explicit IdListAds_Admob(const Kind& kind) : kind(kind) {}
    const Kind kind;

    // --- What its network is asked
    virtual void Request() = 0; // an ad for CurAdsId
    virtual bool HasAd() const = 0;
    virtual bool HasExpired() const = 0; // the network shows it no more
    virtual void ShowAd() = 0;
    virtual void ReleaseAd() = 0;
    virtual void ReadLoadPrice() = 0;
    virtual std::string Adapter() const = 0;
    virtual std::string IncomeId() const = 0; // by which the income is reported
    virtual void TellLoaded() {}
    virtual void TellShowFailed(const AdError& error);
    virtual void GrantAfterClose();

    // --- What it answers, from any thread
    void WhenLoaded();
    void WhenLoadFailed(const AdError& error);
    void WhenClosed();
    void WhenShowFailed(const AdError& error);
    void WhenPaid(const AdPaid& paid);

    bool UsePaidPriceOnly() const override { return kind.IsNative() && kind.type != AdsType::NativeAppOpen; }
    std::string TtlTelemetryAdType() const override { return kind.ttlType; }
    std::string DiagnosticAdType() const override { return kind.isRV ? "rv" : "int"; }
    void EndShow() override;

    std::string userData; // the tag it was shown with
    LastShowBinding showing;

private:
    void HandleLoaded();
    void HandleLoadFailed(const AdError& error);
    void CountPaid(const AdPaid& paid);
    const char* Count(const AdPaid& paid, const std::string& adapter); // null, or why it is no income
    void ReportLoaded();

    AdDiagnosticLoadBinding loading;
    float recordStartLoadTime = 0; // of the first load since the last success
};
