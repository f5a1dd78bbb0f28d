/*
 * Holds one ad unit for each kind of ad, loads them one after the other and chooses which of them
 * to show. RequestAds puts the loads into adsEventQueue, Update counts that queue down, and
 * CreateAndLoad checks again when a load's turn has come. To show an ad, units without a known
 * price go first, then the dearer of main and native, and last a native unit of the other kind if
 * cross fill is on. An interstitial with an attempt also leaves a trail in the diagnostic tracker:
 * what was chosen, what else was loaded and how the call ended.
 */
#include "game/ads/AdsManagerBase.h"

#include "game/ads/AdsCommon.h"
#include "game/ads/chase/AdChasePriceLog.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/ads/chase/IAdChaseAdUnit.h"
#include "game/data/PlayerDataComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/Log.h"
#include "game/framework/TypeName.h"
#include "game/framework/tasks/TaskComponent.h"

#include <algorithm>

namespace {

// Joins the ids with commas for the log; a missing list gives an empty text.
std::string ToText(const AdsIdList& ids)
{
    std::string text;
    if (ids)
        for (const std::string& id : *ids)
            text += (text.empty() ? "" : ",") + id;
    return text;
}

// Everything but the two rewarded kinds counts, the banner and the app open ad included, so all of
// these stop once popups are removed.
bool IsPopup(AdsType type)
{
    return type != AdsType::Reward && type != AdsType::NativeReward;
}

} // namespace

bool AdsManagerBase::IsRemovePopupAds() const
{
    return GameManager::PlayerData().IsRemoveAds();
}

void AdsManagerBase::SetIsRemovePopupAds(bool is)
{
    // Units are taken away here but not brought back: false changes nothing.
    if (!is)
        return;
    Log::Info("IsRemovePopupAds:{0}", is);
    Drop(interstitialAdUnit);
    Drop(nativeInterstitialAdUnit);
    ClearBannerAd();
    Drop(nativeAppOpenAdUnit);
}

// Null for a unit that is no chase unit, so it also serves as the test for one.
IAdChaseAdapter* AdsManagerBase::ChaseAdapter(const AdUnitRef& unit)
{
    return dynamic_cast<IAdChaseAdapter*>(unit.get());
}

// --- Units and their first loads

void AdsManagerBase::InitAllAdUnits()
{
    // A unit may be null where a stack does not have that kind; RequestAds then skips it.
    bannerAdUnit = GetBannerAdUnit();
    interstitialAdUnit = GetInterstitialAdUnit();
    rewardAdUnit = GetRewardedAdUnit();
    nativeInterstitialAdUnit = GetNativeInterstitialAdUnit();
    nativeRewardAdUnit = GetNativeRewardAdUnit();
    nativeAppOpenAdUnit = GetNativeAppOpenAdUnit();
}

// Hands out the slot itself and not a copy, so that Drop can empty it.
AdUnitRef& AdsManagerBase::UnitOf(AdsType type)
{
    switch (type) {
    case AdsType::Banner:
        return bannerAdUnit;
    case AdsType::Interstitial:
        return interstitialAdUnit;
    case AdsType::Reward:
        return rewardAdUnit;
    case AdsType::NativeInterstitial:
        return nativeInterstitialAdUnit;
    case AdsType::NativeReward:
        return nativeRewardAdUnit;
    case AdsType::NativeAppOpen:
        break;
    }
    return nativeAppOpenAdUnit;
}

void AdsManagerBase::Drop(AdUnitRef& unit)
{
    // The slot is emptied before Teardown, so whatever asks the manager meanwhile no longer finds
    // this unit. The local reference keeps it alive until Teardown has returned.
    if (const AdUnitRef dropped = std::exchange(unit, nullptr))
        dropped->Teardown();
}

void AdsManagerBase::Update(float elapseSeconds, float realElapseSeconds)
{
    if (isInitComplete)
        for (AdsType type : {AdsType::Interstitial, AdsType::Reward, AdsType::Banner, AdsType::NativeInterstitial,
                             AdsType::NativeReward, AdsType::NativeAppOpen})
            if (const AdUnitRef unit = UnitOf(type)) // it may be dropped meanwhile
                unit->Update(elapseSeconds, realElapseSeconds);
    // Runs before isInitComplete as well, and by the scaled time, so loads wait while the game
    // stands still.
    adsEventQueue.CountDownFirst(elapseSeconds);
}

// May be called again and again: requested remembers which kinds were already queued. The delays
// add up, so with all six due and nothing else waiting the loads begin after 2, 7, 17, 37, 67 and
// 97 seconds.
void AdsManagerBase::RequestAds()
{
    if (!isInit)
        return;
    Log::Info("AdsManager.RequestAds");
    const int level = GameManager::PlayerData().NowLevel();
    const bool showsPopups = !IsRemovePopupAds();
    // Interstitials begin above their level and banners at it. With both set to 10, a player on
    // level 10 gets banners, and interstitials from level 11.
    const bool showsInterstitials = showsPopups && level > AdsCommon::InterstitialNeedLevel();
    const struct {
        AdsType type;
        bool isDue;
        float delay; // after the one before
    } loads[] = {{AdsType::Banner, showsPopups && level >= AdsCommon::BannerNeedLevel(), 2},
                 {AdsType::Reward, true, 5},
                 {AdsType::Interstitial, showsInterstitials, 10},
                 {AdsType::NativeReward, true, 20},
                 {AdsType::NativeInterstitial, showsInterstitials, 30},
                 {AdsType::NativeAppOpen, showsInterstitials, 30}};
    // The insert has to stay last in the condition. A kind that is not due yet is then not marked,
    // and a later call can still queue it when the level has risen.
    for (const auto& load : loads)
        if (load.isDue && UnitOf(load.type) && requested.insert(load.type).second)
            Enqueue([this, type = load.type] { CreateAndLoad(type); }, load.delay);
}

// Runs long after it was queued, so it asks anew: the unit may have been dropped, popups removed
// or an ad loaded by now.
void AdsManagerBase::CreateAndLoad(AdsType type)
{
    const AdsIdList ids = GetAdsId(type);
    const bool isAllowed = !IsPopup(type) || !IsRemovePopupAds();
    if (IsPopup(type))
        Log::Info("CreateAndLoad{0}Ad:{1}:{2}", ::ToText(type), isAllowed, ToText(ids));
    else
        Log::Info("CreateAndLoad{0}Ad:{1}", type == AdsType::Reward ? "Rewarded" : "NativeReward", ToText(ids));
    const AdUnitRef unit = UnitOf(type);
    // The native reward unit is the one kind that may be loaded without a list of ids.
    if (unit && isAllowed && (ids || type == AdsType::NativeReward) && !unit->IsLoaded())
        unit->LoadAd(ids);
}

// Replaces four of the kinds; native reward and app open keep their units and their marks. Nothing
// is loaded here: with the marks erased, the next RequestAds queues these kinds again.
void AdsManagerBase::ReInitAds()
{
    for (AdsType type : {AdsType::Interstitial, AdsType::Reward, AdsType::NativeInterstitial, AdsType::Banner}) {
        Drop(UnitOf(type));
        requested.erase(type);
    }
    interstitialAdUnit = GetInterstitialAdUnit();
    rewardAdUnit = GetRewardedAdUnit();
    nativeInterstitialAdUnit = GetNativeInterstitialAdUnit();
    bannerAdUnit = GetBannerAdUnit();
}

// --- The banner

void AdsManagerBase::ShowBanner()
{
    if (bannerAdUnit)
        bannerAdUnit->ShowBanner();
}

void AdsManagerBase::HideBanner()
{
    if (bannerAdUnit)
        bannerAdUnit->HideBanner();
}

int AdsManagerBase::GetBannerAdsHeight()
{
    return bannerAdUnit && !IsRemovePopupAds() ? bannerAdUnit->GetHeight() : 0;
}

// Taking a banner apart takes its time, so that is left to the end of the frame.
void AdsManagerBase::ClearBannerAd()
{
    if (!bannerAdUnit)
        return;
    // Hidden at once, because the teardown below may come later than this call.
    bannerAdUnit->HideBanner();
    if (!AdsCommon::IsOpenExecutionByFrame())
        return Drop(bannerAdUnit);
    // The teardown holds the unit itself, so it does not depend on the manager or on what the slot
    // contains by then.
    GameManager::Task().DelayWaitForEndOfFrameEvent([unit = bannerAdUnit] { unit->Teardown(); },
                                                    WhileAlive(this, [this, unit = bannerAdUnit] {
                                                        // Another banner may have taken the slot meanwhile,
                                                        // and that one has to stay.
                                                        if (bannerAdUnit == unit)
                                                            bannerAdUnit = nullptr;
                                                    }));
}

// The second of pause lets a teardown at the end of the frame finish before LoadBannerAnew fills
// the slot. With an empty queue the new load begins 3 seconds after this call.
void AdsManagerBase::DestroyBannerAndReLoad()
{
    constexpr float Pause = 1;
    ClearBannerAd();
    GameManager::Task().AddDelayTriggerTask(Pause, WhileAlive(this, [this] { LoadBannerAnew(); }));
}

// Queues the load directly, past the marks of RequestAds, which would refuse a banner that was
// requested before.
void AdsManagerBase::LoadBannerAnew()
{
    constexpr float Pause = 2;
    bannerAdUnit = GetBannerAdUnit();
    if (GameManager::PlayerData().NowLevel() >= AdsCommon::BannerNeedLevel())
        Enqueue([this] { CreateAndLoad(AdsType::Banner); }, Pause);
}

// --- What is there

bool AdsManagerBase::CheckInterstitialAdIsLoaded()
{
    // Counts the same units that ShowInterstitial can fall back on, the native reward unit only
    // with cross fill.
    return IsLoaded(interstitialAdUnit) || IsLoaded(nativeInterstitialAdUnit) ||
           (AdsCommon::IsNativeCrossFillEnabled() && IsLoaded(nativeRewardAdUnit));
}

bool AdsManagerBase::CheckRewardedAdIsLoaded()
{
    return IsLoaded(rewardAdUnit) || IsLoaded(nativeRewardAdUnit) ||
           (AdsCommon::IsNativeCrossFillEnabled() && IsLoaded(nativeInterstitialAdUnit));
}

// The dearer of the loaded units, turned from millionths of a dollar per view into dollars per
// thousand views: 2500 becomes 2.5. A price of 0 gives -1, just like an unknown one.
double AdsManagerBase::GetBestLoadedEcpmUsd(const AdUnitRef& main, const AdUnitRef& native)
{
    int64_t best = -1;
    for (const AdUnitRef& unit : {main, native})
        if (IsLoaded(unit))
            best = std::max(best, PriceOf(unit));
    return best < 1 ? -1 : static_cast<double>(best) / 1000;
}

// Both units have to be loaded. The dearer wins and a tie goes to native: 2000 against 2000 shows
// native. A price below 0 is unknown and loses to any known one, and such a comparison is not
// reported.
bool AdsManagerBase::IsNativeChosen(bool isRV, const AdUnitRef& main, const AdUnitRef& native) const
{
    const int64_t chasePrice = PriceOf(main), nativePrice = PriceOf(native);
    const bool isNative = nativePrice >= chasePrice;
    if (chasePrice < 0 || nativePrice < 0)
        return isNative;
    const char* selected = isNative ? AdChasePriceLog::Selected::Native : AdChasePriceLog::Selected::Chase;
    const bool isChase = ChaseAdapter(main);
    AdChasePriceLog::PriceCompared(isRV, isChase ? AdChasePriceLog::Stack::AdChase : AdChasePriceLog::Stack::Other,
                                   chasePrice, nativePrice, selected);
    if (isChase)
        AdmobAdChaseAnalytics::LogPriceCompared(AdChasePriceLog::AdType(isRV), chasePrice, nativePrice, selected,
                                                native->PaidPriceAgeSeconds());
    return isNative;
}

// --- Showing

bool AdsManagerBase::ShowAppOpenAd()
{
    return IsLoaded(nativeAppOpenAdUnit) && nativeAppOpenAdUnit->Show("");
}

bool AdsManagerBase::ShowRewardedAd(const std::string& rewardType)
{
    // These copies keep the units alive even if showing one makes the manager drop it.
    const AdUnitRef main = rewardAdUnit, native = nativeRewardAdUnit, other = nativeInterstitialAdUnit;
    for (const AdUnitRef& unit : {native, main})
        if (unit)
            unit->ClearDiagnosticShow();
    // A unit without a price cannot be compared, so it gets its chance first, native before main.
    for (const AdUnitRef& unit : {native, main})
        if (IsLoaded(unit) && PriceOf(unit) < 0 && unit->Show(rewardType))
            return true;
    // With native at 3000 and main at 2000 native goes first, and main follows if native refuses.
    // With the prices the other way round native is not tried here at all.
    if (IsLoaded(native) && (!IsLoaded(main) || IsNativeChosen(true, main, native)) && native->Show(rewardType))
        return true;
    // Main is asked whether or not it is loaded, and leaves the answer to its own Show.
    if (main && main->Show(rewardType))
        return true;
    if (!AdsCommon::IsNativeCrossFillEnabled() || !IsLoaded(other))
        return false;
    Analytics::Record("NativeCrossFill_INT_For_RV");
    return other->Show(rewardType);
}

// How far the search for an interstitial has come.
struct AdsManagerBase::Selection {
    // May be null; the unit is then shown without any records.
    AdShowAttemptRef attempt;
    // Includes those that refused, so RecordUnexecutedFallback can tell which units were passed
    // over.
    std::vector<AdUnitRef> attempted;
    // The unit tried last, which a fallback would have taken over from.
    std::optional<AdDiagnosticAttribution> lastAttribution;
};

// Goes the same way as ShowRewardedAd, but takes each unit through TryShowInterstitialUnit so that
// the attempt is recorded. False means that popups are removed or that no unit took the show.
bool AdsManagerBase::ShowInterstitial(const AdShowAttemptRef& attempt)
{
    if (IsRemovePopupAds())
        return false;
    Selection selection{.attempt = attempt};
    const AdUnitRef main = interstitialAdUnit, native = nativeInterstitialAdUnit, other = nativeRewardAdUnit;
    for (const AdUnitRef& unit : {native, main})
        if (IsLoaded(unit) && PriceOf(unit) < 0 && TryShowInterstitialUnit(unit, selection))
            return true;
    // Both stay at -1 unless both units are loaded, so prices in the records mean that there was
    // something to compare.
    int64_t chasePrice = -1, nativePrice = -1;
    if (IsLoaded(native)) {
        const bool isCompared = IsLoaded(main);
        if (isCompared) {
            chasePrice = PriceOf(main);
            nativePrice = PriceOf(native);
        }
        if ((!isCompared || IsNativeChosen(false, main, native)) &&
            TryShowInterstitialUnit(native, selection, chasePrice, nativePrice))
            return true;
    }
    if (main && TryShowInterstitialUnit(main, selection, chasePrice, nativePrice))
        return true;
    if (AdsCommon::IsNativeCrossFillEnabled() && IsLoaded(other)) {
        Analytics::Record("NativeCrossFill_RV_For_INT");
        if (TryShowInterstitialUnit(other, selection))
            return true;
    }
    RecordUnexecutedFallback(selection);
    return false;
}

bool AdsManagerBase::TryShowInterstitialUnit(const AdUnitRef& unit, Selection& selection, int64_t chasePrice,
                                             int64_t nativePrice)
{
    const AdShowAttemptRef& attempt = selection.attempt;
    if (!attempt)
        return unit->Show("");
    // Noted before the show, so that a unit that refuses counts as tried.
    selection.attempted.push_back(unit);
    const AdDiagnosticAttribution attribution = BuildAttribution(unit, attempt);
    selection.lastAttribution = attribution;
    // Taken before Show, because showing an ad changes what is loaded.
    const AdFallbackSnapshot snapshot = CaptureFallbackSnapshot(attempt, unit);
    const int candidates = static_cast<int>(snapshot.Candidates.size());
    AdDiagnosticTracker& tracker = DiagnosticTracker();
    // Has to come before Show, so that the unit already knows its attempt when news of the ad
    // arrives.
    unit->BindDiagnosticShow(
        {attempt, attribution, snapshot, AdSelectionPriceContext{chasePrice, nativePrice, candidates}, &tracker});
    if (!ChaseAdapter(unit)) { // which tells more of its choice itself
        tracker.RecordShow(attempt, {.step = "selection",
                                     .result = "selected",
                                     .attribution = attribution,
                                     .extras = {{"candidate_count", candidates + 1},
                                                {"chase_price_micros", chasePrice},
                                                {"native_price_micros", nativePrice}}});
        tracker.RecordLoad(unit->DiagnosticLoadContext(), "selected_for_show", "selected", "",
                           {{"attempt_id", attempt->AttemptId}});
        tracker.RecordShow(attempt, {.step = "sdk_show_called", .result = "true", .attribution = attribution});
    }
    return ShowWithDiagnostics(*unit, attempt, attribution);
}

bool AdsManagerBase::ShowWithDiagnostics(AdUnitBase& unit, const AdShowAttemptRef& attempt,
                                         const AdDiagnosticAttribution& attribution)
{
    // Chase units record their own call, so a second record from here would double it.
    if (dynamic_cast<IAdChaseAdapter*>(&unit))
        return unit.Show("");
    AdDiagnosticTracker& tracker = DiagnosticTracker();
    try {
        const bool isShown = unit.Show("");
        tracker.RecordShow(attempt, {.step = "sdk_show_returned",
                                     .result = isShown ? "true" : "false",
                                     .reason = isShown ? "na" : "sdk_rejected",
                                     .attribution = attribution});
        return isShown;
    } catch (const std::exception& error) {
        tracker.RecordShow(attempt, {.step = "sdk_show_returned",
                                     .result = "exception",
                                     .reason = "show_threw",
                                     .attribution = attribution,
                                     .extras = {{"error_type", TypeName(typeid(error))}}});
        // An exception ends the attempt here, as it passes over the place where the caller would
        // have ended it. It is then thrown on, so the caller does not take it for a plain refusal.
        tracker.RecordShow(attempt, {.step = "attempt_terminal",
                                     .result = "sync_show_failed",
                                     .reason = "show_threw",
                                     .attribution = attribution});
        tracker.CloseAttempt(attempt->AttemptId);
        throw;
    }
}

// --- What is reported of the choice

AdDiagnosticAttribution AdsManagerBase::BuildAttribution(const AdUnitRef& unit, const AdShowAttemptRef& attempt)
{
    if (const AdLoadContextRef& load = unit->DiagnosticLoadContext()) {
        AdDiagnosticTracker& tracker = DiagnosticTracker();
        // The load is made known first, since BindSelection names it by its id alone.
        tracker.RegisterLoad(load);
        tracker.BindSelection(attempt, load->LoadId);
        if (auto known = tracker.TryGetAttribution(attempt->AttemptId))
            return *known;
    }
    return BuildAttributionWithoutBinding(unit, attempt);
}

AdDiagnosticAttribution AdsManagerBase::BuildAttributionWithoutBinding(const AdUnitRef& unit,
                                                                       const AdShowAttemptRef& attempt) const
{
    const std::string& id = attempt->AttemptId;
    // A load context knows best where the ad came from; the lines below judge by the slot that the
    // unit sits in.
    if (const AdLoadContextRef& load = unit->DiagnosticLoadContext())
        return {id, load->LoadId, load->Stack, load->Source, load->Stage};
    if (unit == nativeInterstitialAdUnit)
        return {id, "na", "native", "native_admob", "native_int"};
    // Attributions are built for interstitials, so a reward unit that turns up here is standing in
    // for one.
    if (unit == nativeRewardAdUnit)
        return {id, "na", "crossfill", "native_admob", "native_rv"};
    return {id, "na", ChaseAdapter(unit) ? "adchase" : "custom_kv", "admob", "na"};
}

std::vector<AdUnitRef> AdsManagerBase::LoadedInterstitialUnits() const
{
    // The order matters: RecordUnexecutedFallback reports the first unit in it that was not tried.
    std::vector<AdUnitRef> units{interstitialAdUnit, nativeInterstitialAdUnit};
    if (AdsCommon::IsNativeCrossFillEnabled())
        units.push_back(nativeRewardAdUnit);
    std::erase_if(units, [](const AdUnitRef& unit) { return !IsLoaded(unit); });
    return units;
}

AdFallbackSnapshot AdsManagerBase::CaptureFallbackSnapshot(const AdShowAttemptRef& attempt,
                                                           const AdUnitRef& selected) const
{
    AdFallbackSnapshot snapshot{.CapturedAt = "show_call"};
    for (const AdUnitRef& unit : LoadedInterstitialUnits())
        if (unit != selected)
            snapshot.Candidates.push_back(BuildAttributionWithoutBinding(unit, attempt));
    if (const IAdChaseAdapter* chase = ChaseAdapter(selected))
        snapshot.ExtraPooledCandidates = std::max(0, chase->ReadyCandidateCount() - 1);
    return snapshot;
}

// Reports a loaded unit that was passed over after the others had refused. With main at 3000 and
// native at 2000, a refusal by main leaves native loaded but untried, and native is named here.
void AdsManagerBase::RecordUnexecutedFallback(const Selection& selection)
{
    if (!selection.attempt)
        return;
    for (const AdUnitRef& unit : LoadedInterstitialUnits()) {
        if (std::ranges::find(selection.attempted, unit) != selection.attempted.end())
            continue;
        const auto& last = selection.lastAttribution;
        AdDiagnosticTracker::Step step{.step = "fallback_eligible",
                                       .result = "true",
                                       .attribution = BuildAttributionWithoutBinding(unit, selection.attempt),
                                       .fallbackFrom = last ? last->Stack + "_" + last->Stage : "na",
                                       .extras = {{"snapshot_at", "show_call"}}};
        DiagnosticTracker().RecordShow(selection.attempt, step);
        step.step = "fallback_not_executed";
        step.reason = "diagnostic_only";
        DiagnosticTracker().RecordShow(selection.attempt, step);
        // One unit is enough, so the search ends with the first.
        return;
    }
}
