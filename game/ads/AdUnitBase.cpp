/*
 * Runs the common life of an ad unit: load, wait, price, show, grow old and load again. Update
 * drives it each frame by letting queued events out and counting down the load and the show. A
 * load that fails or an ad that expires goes through Dispose and then ReloadLater, in this order,
 * because Dispose empties the queue that the reload waits in. The diagnostics run alongside and
 * follow one load context and one show attempt.
 */
#include "game/ads/AdUnitBase.h"

#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "game/ads/chase/AdChasePriceLog.h"
#include "game/ads/chase/IAdChaseAdUnit.h"
#include "game/framework/Analytics.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/TypeName.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/tasks/TaskComponent.h"

#include <cmath>

namespace {

// Read once a run, and chance of the ads' own: what players are dealt must not depend on them.
struct Habits {
    float loadSeconds = AtLeastOne("Ads_Timeout", 120);
    float paidPriceSeconds = AtLeastOne("NativeAd_PaidPriceTtlSec", 1800);
    Random chance = Random::FromEntropy();

    // Zero and negative remote values count as not set: 0 for Ads_Timeout gives 120 seconds again.
    static float AtLeastOne(const char* key, long usual)
    {
        const long value = RemoteConfig::Long(key, usual);
        return static_cast<float>(value < 1 ? usual : value);
    }
};
PerGame<Habits> habits;

} // namespace

float AdUnitBase::Now()
{
    return static_cast<float>(Clock::Get().RealTimeWithSleep());
}

void AdUnitBase::Update(float elapseSeconds, float)
{
    // The time-out therefore counts frames, not seconds: 120 / 0.015 is about 8000 frames, some
    // 133 seconds at 60 frames a second.
    constexpr float TimeOutStep = 0.015f; // per frame, however long it takes
    eventQueue.LookAtNext();
    if (isLoad)
        loadAdsTimeOut = -1;
    else if (loadAdsTimeOut > 0 && (loadAdsTimeOut -= TimeOutStep) <= 0)
        OnLoadTimeout();
    // Both countdowns act only on the step from above zero to zero or below, so EndShow is called
    // once for each time that BeginShow arms this one.
    if (untilEndShow > 0 && (untilEndShow -= elapseSeconds) <= 0) {
        Log::Warning("Nobody has told that an ad has closed: " + CurAdsId());
        EndShow();
    }
    if (UsePaidPriceOnly() && IsPaidPriceExpired(paidPriceTime, Now(), habits->paidPriceSeconds)) {
        // Told before the reset, because the record carries adsPrice. With the time back at -1
        // nothing counts as expired until the next paid price.
        TryRecordTtlExpired(TtlKindPaidPrice);
        adsPrice = -1;
        paidPriceTime = -1;
    }
}

// --- Loading

void AdUnitBase::SetAdsIds(const AdsIdList& ids)
{
    if (!ids) {
        Log::Error("ids is Null!");
        return;
    }
    // The same list keeps its model, and with it the place in the walk and the failures counted; a
    // new model would lose both.
    if (adsIds == ids)
        return;
    adsIds = ids;
    AdsIdModel = std::make_unique<AdsIdModel_AdsIds>(ids);
}

// Does not ask a network for anything: it only forgets what the last ad was worth and arms the
// time-out. The list is not used here.
void AdUnitBase::LoadAd(const AdsIdList&)
{
    AdLoadRevenueStr.clear();
    AdLoadRevenue = 0;
    loadAdsTimeOut = habits->loadSeconds;
    loadedAdLifeTime = Never;
}

// Without ids of its own a load takes the list set before. The two early returns leave all as it
// was; a missing current id, however, returns false with the time-out already armed.
bool AdUnitBase::BeginLoad(const LoadTexts& texts, const AdsIdList& ids)
{
    const AdsIdList wanted = ids ? ids : adsIds;
    if (!wanted || wanted->empty()) {
        Log::Debug(texts.name + texts.noIds);
        return false;
    }
    if (IsLoaded()) {
        Log::Debug(texts.name + texts.isLoaded);
        return false;
    }
    SetAdsIds(wanted);
    // Named with its class on purpose: a virtual call would land in the unit's own LoadAd, which
    // is what calls this method.
    AdUnitBase::LoadAd(wanted);
    const std::string id = CurAdsId();
    if (id.empty()) // the time-out leads on to the next one
        Log::Debug(texts.name + " Can Load Id is Null! Id :" + id);
    else if (texts.start)
        Log::Debug(texts.name + texts.start + id);
    return !id.empty();
}

void AdUnitBase::OnLoadTimeout()
{
    Log::Debug("Ad_Time_Out:" + CurAdsId());
    Analytics::Record("Ad_Time_Out");
    // The order matters: Dispose would drop a reload queued before it, and LoadFail must be
    // counted before ReloadLater works out the pause.
    Dispose();
    if (AdsIdModel)
        AdsIdModel->LoadFail();
    ReloadLater(AdsIdModel ? adsIds : nullptr);
}

void AdUnitBase::ReloadLater(const AdsIdList& ids)
{
    // The pause is fixed now, not when the event comes up. Dispose still cancels the reload, as it
    // clears the queue.
    Enqueue([this, ids] { LoadAd(ids); }, AdsDelayLoadTime());
}

float AdUnitBase::AdsDelayLoadTime() const
{
    // With the usual values this gives 5 to 12 seconds, and 25 to 32 when a full round has failed.
    constexpr float AtRandom = 7;
    return static_cast<float>(RemoteConfig::Long("LoadAds_DelayTime", 5) + DelayTime()) +
           habits->chance.Range(0.0f, AtRandom);
}

int AdUnitBase::DelayTime() const
{
    constexpr long Longest = 20;
    if (!adsIds || adsIds->empty() || !RemoteConfig::Bool("If_Use_AdmobSDK", true))
        return 0;
    // With three ids and the usual 20 seconds, 3 failures give 20, 4 give 0, and 6 give 40, cut to
    // 20. No failure at all gives 0 too. The model is used without a test because SetAdsIds sets
    // it together with the list.
    const int ids = static_cast<int>(adsIds->size()), fails = AdsIdModel->GetFailCount();
    if (fails % ids != 0)
        return 0;
    return static_cast<int>(std::min(Longest, fails / ids * RemoteConfig::Long("Round_Delay_Load_Ads_Time", 20)));
}

// Stops both countdowns and empties the queue, but leaves adsPrice, isLoad and the paid price's
// time as they are; a unit that wants them reset must do so itself.
void AdUnitBase::Dispose()
{
    loadAdsTimeOut = untilEndShow = -1;
    loadedAdLifeTime = Never;
    eventQueue.Clear();
}

// --- Prices

namespace {

bool IsPrice(double dollars)
{
    constexpr double TooMuch = 9223372036854775808.0; // for 64 bits
    // NaN fails the first test and infinity the second, so llround is never given a value beyond
    // its range.
    return dollars > 0 && std::round(dollars * 1'000'000) < TooMuch;
}

} // namespace

int64_t AdUnitBase::ToMicros(double dollars)
{
    // 0.0125 dollars become 12500.
    return IsPrice(dollars) ? std::llround(dollars * 1'000'000) : 0;
}

void AdUnitBase::SetAdLoadRevenue(const std::string& revenueStr, double revenue)
{
    AdLoadRevenueStr = revenueStr;
    AdLoadRevenue = revenue;
    const bool isApplied = IsPrice(revenue);
    // A price that is none leaves the earlier adsPrice standing, and so does any load price in a
    // unit that goes by paid prices only.
    if (isApplied && !UsePaidPriceOnly())
        adsPrice = ToMicros(revenue);
    // A unit without the chase interface logs its price, and so does one with it that no
    // coordinator owns.
    const auto* chaseUnit = dynamic_cast<const IAdChaseAdUnit*>(this);
    if (!chaseUnit || !chaseUnit->IsCoordinatorOwned)
        AdChasePriceLog::LoadPrice(TypeName(typeid(*this)), revenueStr, adsPrice, isApplied);
}

float AdUnitBase::PaidPriceAgeSeconds() const
{
    return paidPriceTime < 0 ? -1 : Now() - paidPriceTime;
}

// --- Growing old

void AdUnitBase::ApplyRemoteLoadedAdLifeTime(const std::string& remoteKey)
{
    constexpr double Usual = 7200;
    // Without a key an ad lives 7200 seconds, two hours. A remote value of 0 or less means that it
    // never grows old.
    const double seconds = remoteKey.empty() ? Usual : RemoteConfig::Double(remoteKey, Usual);
    loadedAdLifeTime = seconds <= 0 ? Never : Now() + static_cast<float>(seconds);
}

void AdUnitBase::ExpireAndScheduleReload()
{
    // Told first, while the unit still has what the record reads: Dispose is virtual, and a unit
    // may clear more in it.
    TryRecordTtlExpired(TtlKindAdLifetime);
    Dispose();
    ReloadLater(adsIds);
}

void AdUnitBase::TryRecordTtlExpired(const std::string& kind)
{
    if (TtlTelemetryAdType().empty())
        return;
    // Load price and load id belong to the loaded ad, so an expired paid price sends -1 and an
    // empty id instead.
    const bool isLifetime = kind == TtlKindAdLifetime;
    Analytics::Record("Ad_Ttl_Expired", {{"ad_type", TtlTelemetryAdType()},
                                         {"kind", kind},
                                         {"load_price_micros", isLifetime ? ToMicros(AdLoadRevenue) : -1},
                                         {"comparison_price_micros", adsPrice},
                                         {"load_id", isLifetime && loadContext ? loadContext->LoadId : ""}});
}

void AdUnitBase::BeginShow(const char* state)
{
    constexpr float Patience = 5;
    // Update counts this down and calls EndShow itself if the network has not reported the close
    // by then.
    untilEndShow = Patience;
    GameManager::SetMainThreadBlock();
    GameManager::CurState = state;
    loadedAdLifeTime = Never;
}

void AdUnitBase::GrantReward(const std::string& tag, float pause)
{
    // The tag is copied and the unit is not captured, so a delayed reward does not depend on the
    // unit and is not dropped by its Dispose.
    const auto fire = [tag] {
        GameManager::Event().Fire(nullptr,
                                  RewardAdEarnedRewardEventArgs::Create(true, tag.empty() ? Value() : Value(tag)));
    };
    if (pause > 0)
        GameManager::Task().AddDelayTriggerTask(pause, fire);
    else
        fire();
}

// --- Diagnostics

AdLoadContextRef AdUnitBase::BeginDiagnosticLoad(const std::string& stack, const std::string& source,
                                                 const std::string& stage, const std::string& adUnitId,
                                                 const Extras& extras)
{
    return BeginDiagnosticLoad(AdLoadContext::Create({.Stack = stack,
                                                      .Source = source,
                                                      .Stage = stage,
                                                      .RoundId = AdDiagnosticRoundId,
                                                      .AdUnitId = adUnitId,
                                                      .CreatedAtMs = AdDiagnosticClock::NowMs(),
                                                      .AdType = DiagnosticAdType()}),
                               "sdk_load_called", extras);
}

AdLoadContextRef AdUnitBase::BeginAdoptedDiagnosticLoad(const std::string& stage, const std::string& adUnitId,
                                                        const Extras& extras)
{
    // Marks the load as one that was not asked for here but taken over after it had come in.
    Extras all{{"origin", "late_fill"}};
    AdDiagnosticTracker::AddExtras(all, extras);
    return BeginDiagnosticLoad(AdLoadContext::Create({.Stack = "adchase",
                                                      .Source = "admob",
                                                      .Stage = stage,
                                                      .RoundId = AdDiagnosticRoundId,
                                                      .AdUnitId = adUnitId,
                                                      .CreatedAtMs = AdDiagnosticClock::NowMs(),
                                                      .AdType = DiagnosticAdType()}),
                               "late_fill_adopted", all);
}

AdLoadContextRef AdUnitBase::BeginDiagnosticLoad(AdLoadContextRef context, const char* secondStep, const Extras& extras)
{
    AdDiagnosticTracker& tracker = LoadDiagnosticTracker();
    // An unsampled load sets the context to null, so that later steps are not booked on the load
    // before it.
    loadContext = tracker.IsSampled() ? std::move(context) : nullptr;
    if (loadContext) {
        tracker.RegisterLoad(loadContext);
        for (const char* step : {"request_created", secondStep})
            tracker.RecordLoad(loadContext, step, "ok", "", extras);
    }
    return loadContext;
}

void AdUnitBase::RecordDiagnosticLoadStep(const std::string& step, const std::string& result, const std::string& reason,
                                          const Extras& extras)
{
    LoadDiagnosticTracker().RecordLoad(loadContext, step, result, reason, extras);
}

AdDiagnosticLoadBinding AdUnitBase::CaptureDiagnosticLoadBinding(AdLoadContextRef context)
{
    // Holds on to the context of this moment, so news that comes late is still booked on its own
    // load after another has begun.
    return {&LoadDiagnosticTracker(), context ? std::move(context) : loadContext};
}

void AdUnitBase::RecordDiagnosticShowStep(const std::string& step, const std::string& result, const std::string& reason,
                                          const Extras& extras)
{
    CaptureDiagnosticShowBinding().Record(step, result, reason, extras);
}

void AdUnitBase::CloseDiagnosticShowAttempt(const std::string& terminalResult, const std::string& terminalReason)
{
    // The last step has to be recorded before the attempt is closed.
    RecordDiagnosticShowStep("attempt_terminal", terminalResult, terminalReason);
    if (DiagnosticShow.Tracker && DiagnosticShow.Attempt)
        DiagnosticShow.Tracker->CloseAttempt(DiagnosticShow.Attempt->AttemptId);
}
