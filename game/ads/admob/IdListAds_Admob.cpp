/*
 * Takes a full-screen ad through loading, showing, closing and loading again, with kind supplying
 * the texts, events, reward rule and diagnostics that differ between ads. The methods that begin
 * with When take the ad's events: they record the diagnostic step at once and queue the real work
 * through Enqueue. A failed load, a close and a failed show each end in Dispose and then
 * ReloadLater. Payments take a path of their own and do not change whether the ad counts as
 * loaded.
 */
#include "game/ads/admob/IdListAds_Admob.h"

#include "game/ads/AdsCommon.h"
#include "game/ads/admob/AdmobUtils.h"
#include "game/ads/admob/AdsEcpmRecorder.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/diagnostics/AdPaidRejectReason.h"
#include "game/ads/diagnostics/AdShowErrorExtras.h"
#include "game/ads/value/AdsTaichiRecordManager.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"

// More than a question: an ad that has outlived its time is expired here. isLoad is read again
// afterwards, so the answer reflects that.
bool IdListAds_Admob::IsLoaded()
{
    if (IsLifeTimeExpired() || (isLoad && HasExpired()))
        ExpireAndScheduleReload();
    return isLoad && HasAd();
}

// --- Loading

void IdListAds_Admob::LoadAd(const AdsIdList& ids)
{
    if (!BeginLoad({.name = kind.name, .noIds = kind.noIdsText}, ids))
        return;
    // The earlier ad and its show binding are given up only once BeginLoad has agreed.
    ReleaseAd();
    showing = AdDiagnosticShowBinding();
    if (kind.stack) {
        BeginDiagnosticLoad(kind.stack, kind.source, kind.stage, CurAdsId());
        loading = CaptureDiagnosticLoadBinding();
    }
    // A clock that is already running is not restarted; ReportLoaded reads it and sets it back to
    // zero.
    if (recordStartLoadTime == 0)
        recordStartLoadTime = Now();
    Request();
}

void IdListAds_Admob::WhenLoaded()
{
    loading.Record("sdk_loaded", "success");
    Enqueue([this] { HandleLoaded(); });
}

void IdListAds_Admob::WhenLoadFailed(const AdError& error)
{
    loading.Record("sdk_load_failed", "failed", "sdk_load_failed",
                   error ? AdShowErrorExtras::From(error) : AdDiagnosticTracker::Extras());
    Enqueue([this, error] { HandleLoadFailed(error); });
}

void IdListAds_Admob::HandleLoaded()
{
    if (kind.type != AdsType::NativeAppOpen)
        ReadLoadPrice();
    ReportLoaded();
    // Set before TellLoaded, so that whoever is told finds the unit already marked as loaded.
    isLoad = true;
    ApplyRemoteLoadedAdLifeTime(kind.IsNative() ? "NativeAd_LifeTimeSec" : "");
    AdsIdModel->LoadSuccess();
    Log::Info(std::string(kind.name) + " Loaded...:" + CurAdsId());
    TellLoaded();
}

void IdListAds_Admob::ReportLoaded()
{
    const float seconds = Now() - std::exchange(recordStartLoadTime, 0);
    if (kind.loadedEvent)
        Analytics::Record(kind.loadedEvent,
                          {{"Time", static_cast<double>(seconds)}, {"FailCount", AdsIdModel->GetFailCount()}});
}

void IdListAds_Admob::HandleLoadFailed(const AdError& error)
{
    AdsEcpmRecorder::FailRecordAdsPrice(kind.isRV);
    Log::Debug(std::string(kind.name) + kind.failedToLoadText + CurAdsId() + "...Error:" + error.message);
    Dispose();
    AdsIdModel->LoadFail();
    ReloadLater(nullptr);
}

// Diagnostics are closed first, before the ad is released and the base class lets go of its part.
// Callers that want another ad must ask for it themselves afterwards.
void IdListAds_Admob::Dispose()
{
    if (kind.stack) {
        RecordDiagnosticLoadStep("disposed", "disposed", "unit_dispose");
        if (DiagnosticLoadContext())
            LoadDiagnosticTracker().DisposeLoad(DiagnosticLoadContext()->LoadId, "unit_dispose");
    }
    showing = AdDiagnosticShowBinding();
    isLoad = false;
    ReleaseAd();
    AdUnitBase::Dispose();
}

// --- Showing

bool IdListAds_Admob::Show(const std::string& tag)
{
    if (!IsLoaded())
        return false;
    if (kind.IsNative())
        Analytics::Record("Mediation_" + Adapter());
    // Stored before the ad appears, because GrantAfterClose decides by this tag once the ad has
    // gone.
    userData = tag;
    BeginShow(kind.state);
    if (kind.stack)
        showing = CaptureDiagnosticShowBinding();
    try {
        ShowAd();
    } catch (...) { // nobody will say that it has closed
        // Clears up without a reward or a close notice, then passes the exception on, so the
        // caller gets no return value.
        GameManager::CurState = "";
        Dispose();
        ReloadLater(nullptr);
        throw;
    }
    return true;
}

void IdListAds_Admob::WhenClosed()
{
    showing.Closed();
    Enqueue([this] {
        Log::Info(std::string(kind.name) + " Closed...");
        EndShow();
    });
}

void IdListAds_Admob::WhenShowFailed(const AdError& error)
{
    showing.Failed(error);
    Enqueue([this, error] {
        GameManager::CurState = ""; // nobody has left the game
        TellShowFailed(error);
        // The ordinary end is used here too, so the reward rule in GrantAfterClose also applies
        // after a failed show.
        EndShow();
    });
}

void IdListAds_Admob::TellShowFailed(const AdError& error)
{
    Log::Info(std::string(kind.name) + " Closed..." + error.message);
}

void IdListAds_Admob::EndShow()
{
    AdsCommon::NotifyFullscreenAdClosed();
    // Granted while the unit still holds its ad; the next load is arranged only after Dispose has
    // released it.
    GrantAfterClose();
    Dispose();
    ReloadLater(nullptr);
}

void IdListAds_Admob::GrantAfterClose()
{
    constexpr float Pause = 0.5f;
    // Reward::Always grants even with an empty tag, while Reward::WithTag needs one. The exchange
    // empties the tag, so a second call under WithTag grants nothing.
    if (kind.reward == Reward::Always || (kind.reward == Reward::WithTag && !userData.empty()))
        GrantReward(std::exchange(userData, ""), Pause);
}

// --- Income

void IdListAds_Admob::WhenPaid(const AdPaid& paid)
{
    // Recorded before any check, so a payment that is rejected later still leaves its raw values
    // in the trace.
    showing.Record("paid_raw", "received", "", AdmobUtils::ToExtras(paid));
    Enqueue([this, paid] { CountPaid(paid); });
}

void IdListAds_Admob::CountPaid(const AdPaid& paid)
{
    const std::string adapter = Adapter();
    // Count overwrites this only by returning. If it throws, the payment is rejected with this
    // reason.
    const char* obstacle = AdPaidRejectReason::Exception;
    KvAdsDebug::Attempt("HandlePaidEvent:", [&] { obstacle = Count(paid, adapter); });
    if (obstacle) {
        showing.Record("paid_rejected", "rejected", obstacle);
        return Log::Debug("HandlePaidEvent:RecordOnPaidEvent :Fail!");
    }
    showing.Record("paid_accepted", "accepted", "", {{"adapter", adapter}});
    Log::Debug(kind.paidText + adapter);
    Log::Debug(kind.incomeText);
    // The event carries whole currency units: 12500 micros are sent as 0.0125.
    Analytics::Record(kind.incomeEvent, {{"Memory", AnviloUtility::GetSystemMemory()},
                                         {"Value", static_cast<double>(paid.micros) / 1'000'000}});
}

const char* IdListAds_Admob::Count(const AdPaid& paid, const std::string& adapter)
{
    AdmobUtils::RecordLoadPaidDifference(kind.type, "na", AdLoadRevenue, paid, adapter);
    adsPrice = paid.micros;
    if (UsePaidPriceOnly())
        MarkPaidPrice();
    // This comes before the income check, so a payment that is then rejected has already been
    // handed to the recorder.
    AdsEcpmRecorder::RecordAdsPrice(paid.micros, kind.isRV, kind.IsNative(), kind.category);
    // The amount goes out in micros here, not divided as in CountPaid.
    if (AdmobUtils::IsComplete(paid))
        AdsTaichiRecordManager::OnAdRevenuePaidEvent(static_cast<double>(paid.micros), paid.currency, true);
    if (!AdmobUtils::IsIncome(paid))
        return AdPaidRejectReason::Resolve(paid.precision, paid.micros, paid.currency);
    AdmobUtils::ReportIncome(kind.paidSource, paid, IncomeId(), adapter);
    return nullptr;
}
