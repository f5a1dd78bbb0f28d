/*
 * Brings up AdMob for a run and decides which unit and which ids serve each place. Init leads,
 * through consent where that is switched on, to StartNetwork, which prepares the units before the
 * network starts and requests ads only after it has reported back. While the player cannot be
 * asked, the consent steps queue themselves again. ResolveUnit chooses between native, chase and
 * ladder units. The interstitial unit is also remembered without owning it, to stand in for a
 * rewarded ad and to give the chase a price to start from.
 */
#include "game/ads/admob/AdsManager_Admob.h"

#include "engine/device/Preferences.h"
#include "game/ads/AdChaseDebugOverride.h"
#include "game/ads/AdsCommon.h"
#include "game/ads/NativeBannerDebugOverride.h"
#include "game/ads/admob/BannerAds_Admob.h"
#include "game/ads/admob/InterstitialAds_CustomKV_AdMob.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/admob/RewardAds_CustomKV_Admob.h"
#include "game/ads/chase/AdChaseMemoryTier.h"
#include "game/ads/chase/IAdChaseAdUnit.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/meta/shop/PurchaseComponent.h"
#include "services/ads/AdTables.h"
#include "services/ads/MobileAds.h"
#include "services/analytics/EventLog.h"
#include "services/consent/Consent.h"
#include "services/network/Network.h"

namespace {

AdsIdList Ids(const std::string& list)
{
    return std::make_shared<const std::vector<std::string>>(AdTables::Get().IdsOf(list));
}

// Ordinary places have an id of their own for weak devices, and another where floors are named.
AdsIdList OrdinaryIds(const std::string& kind)
{
    if (AdsCommon::IsSrupLowPerformanceMachine())
        return Ids("Low_Admob_" + kind);
    // "Banner" becomes Admob_Banner, or Admob_Banner_KV with KV ads; a weak device has already
    // left with Low_Admob_Banner.
    return Ids("Admob_" + kind + (AdsCommon::IsUseKVAds() ? "_KV" : ""));
}

AdsIdList IdOr(const std::string& remoteId, const char* list)
{
    // A remote id replaces the whole list by itself alone.
    return remoteId.empty() ? Ids(list) : std::make_shared<const std::vector<std::string>>(1, remoteId);
}

bool IsNativeForcedOr(const char* remoteKey)
{
    // Here the local override can only switch native ads on. Without it the remote switch decides,
    // and counts as off when it is not set.
    return NativeBannerDebugOverride::IsLocalForceOn() || RemoteConfig::Bool(remoteKey, false);
}

constexpr float UntilNextLook = 0.1f; // whether the player can be asked

} // namespace

bool AdsManager_Admob::If_Use_NativeBanner()
{
    return IsNativeForcedOr("If_Use_NativeBanner");
}

bool AdsManager_Admob::If_Use_NativeInterstitial()
{
    return IsNativeForcedOr("If_Use_NativeInterstitial");
}

bool AdsManager_Admob::If_Use_NativeRewardAds()
{
    return IsNativeForcedOr("If_Use_NativeRewardAds");
}

// --- Starting

void AdsManager_Admob::Init()
{
    constexpr int FirstLevel = 3;
    if (isInit || AdsCommon::IsCloseAds() || GameManager::PlayerData().NowLevel() < FirstLevel)
        return;
    // Set before the consent steps, which go on after Init has returned, so a second call cannot
    // begin another chain. A call that came too early leaves it unset, so Init may be repeated
    // once level 3 is reached.
    isInit = true;
    // The answer is not needed here; the call settles the switch before any unit is made.
    IsChaseEnabled();
    SetChildDirectedTreatment(GameManager::PlayerData().KidMode());
    MobileAds& network = MobileAds::Get();
    network.hasUserConsent = network.doNotSell = true;
    network.pausesGameBehindAds = network.raisesEventsOnGameThread = true;
    try {
        Log::Info("Init MobileAds...");
        if (AdsCommon::IsOpenUseGprp())
            return AskForConsent();
        Log::Debug(">>> AdsInit");
        StartNetwork();
    } catch (const std::exception& error) { // a run without ads
        Log::Error(std::string("MobileAds.Initialize Error ") + error.what());
    }
}

void AdsManager_Admob::AskForConsent()
{
    if (!Consent::Get().CanRequestAds() && !Network::IsOnline()) // who has answered before needs no line
        return Enqueue([this] { AskForConsent(); }, UntilNextLook);
    Consent::Get().tests = {.isInEurope = true, .deviceIds = AdTables::Get().IdsOf("Consent_TestDevices")};
    Log::Debug(">>>DeviceIdCount:{0}", Consent::Get().tests.deviceIds.size());
    Consent::Get().RequestInfoUpdate(WhileAlive(this, [this](const std::string& error) {
        Log::Debug(">>> Update-callback");
        if (error.empty())
            return ShowConsentForm();
        Log::Error(">>> consentError: " + error);
        // Consent given earlier is enough even when the update fails. Without it the question
        // starts over if the line is gone; an error while online ends the matter, since isInit
        // keeps Init from trying again.
        if (Consent::Get().CanRequestAds())
            StartNetwork();
        else if (!Network::IsOnline()) // the line was lost on the way
            AskForConsent();
    }));
}

// The network has taken its time, and the player may be in the middle of a level or off the line by now.
void AdsManager_Admob::ShowConsentForm()
{
    // Waiting is for a form that is really due. With any other status there is nothing to put in
    // the player's way, so the call goes through at once and leads on to ConsentIsKnown.
    if (Consent::Get().Status() == ConsentStatus::Required && !(Network::IsOnline() && IsQuietMoment()))
        return Enqueue([this] { ShowConsentForm(); }, UntilNextLook);
    Consent::Get().LoadAndShowFormIfRequired(
        WhileAlive(this, [this](const std::string& formError) { ConsentIsKnown(formError); }));
}

void AdsManager_Admob::ConsentIsKnown(const std::string& formError)
{
    if (!formError.empty())
        Log::Error(">>> formError: " + formError);
    // A form error is only logged above, because this answer alone decides whether ads may start.
    if (!Consent::Get().CanRequestAds()) {
        if (!Network::IsOnline()) // the line was lost on the way
            AskForConsent();
        return;
    }
    Log::Debug(">>> UMP  AdsInit");
    PlayerPrefsPro::Save(); // nobody is asked twice
    TellAnalytics();
    StartNetwork();
}

// A sign for each purpose. Whoever refuses them all has not consented, however many there are.
void AdsManager_Admob::TellAnalytics()
{
    const std::string purposes = Preferences::Get().GetText(Consent::PurposesKey).value_or("");
    Log::Info("AdsManager: GDPR   {0}", purposes.empty());
    Log::Info("AdsManager: GDPR   {0}", purposes);
    // Without stored purposes nothing is told, neither granted nor denied.
    if (purposes.empty())
        return;
    // The first sign speaks for all four kinds of storage: 1111 gives granted and 0000 gives
    // denied, whatever the length.
    const bool isGranted = purposes.front() == '1';
    const char* word = isGranted ? "granted" : "denied";
    EventLog::Get().Record(
        "analytics", "consent",
        {{"analytics_storage", word}, {"ad_storage", word}, {"ad_user_data", word}, {"ad_personalization", word}});
    Analytics::Record(isGranted ? "GDPR_GRANTED" : "GDPR_DENIED");
}

void AdsManager_Admob::StartNetwork()
{
    // Read once for each start. Until then the field is false, so no interstitial stands in for a
    // rewarded ad.
    IsUseKVGroupInterstitial = RemoteConfig::Bool("KVGroup_RVAd_Can_Use_Interstitial", true);
    InitAllAdUnits();
    if (AdsCommon::IsDisableMediationInitialization()) {
        Log::Debug("取消所有mediation初始化");
        // Has to be set before Start, which is where the network would begin with mediation.
        MobileAds::Get().startsMediation = false;
    }
    Log::Info("Admob 初始化开始：{0}", Clock::Get().RealTime());
    MobileAds::Get().Start(WhileAlive(this, [this] {
        // The end of the start is queued too, so the flag and the first requests change in one
        // step. ShowAppOpenAds does nothing before that flag is set.
        Enqueue([this] {
            Log::Debug("admob广告初始化结束");
            Log::Info("Admob 初始化完成：{0}", Clock::Get().RealTime());
            isInitComplete = true;
            RequestAds();
        });
    }));
}

void AdsManager_Admob::SetChildDirectedTreatment(bool open)
{
    // Replaces the configuration as a whole, so leaving kid mode also empties the content rating.
    MobileAds::Get().configuration = {.isForChildren = open, .maxAdContentRating = open ? "G" : ""};
}

// --- Which unit stands where

void AdsManager_Admob::ReloadAdChaseEnableSetting()
{
    // Without Firebase the remote switch counts as off. The debug override then makes the final
    // decision from it.
    const bool isRemote =
        GameManager::HasFirebase() && GameManager::Firebase().GetPersistedBool("AdChase_Enable", false);
    const bool isEnabled = AdChaseDebugOverride::ResolveEnabled(isRemote);
    adChaseEnabled = isEnabled;
    KvAdsDebug::Log(Format("[AdChaseTrace] event=EnableResolved remoteEnabled={0} enabled={1} localMode={2}",
                           KvAdsDebug::Lower(isRemote), KvAdsDebug::Lower(isEnabled),
                           AdChaseDebugOverride::LocalMode()));
}

// Decides on the first call and keeps the answer until ReloadAdChaseEnableSetting runs again, so
// units made in between follow the same setting.
bool AdsManager_Admob::IsChaseEnabled()
{
    if (!*adChaseEnabled)
        ReloadAdChaseEnableSetting();
    // The first star reaches this game's optional, the second its value, which the lines above
    // have made sure of.
    return **adChaseEnabled;
}

bool AdsManager_Admob::IsAdChaseMemoryAllowed(int& memMb, int& stage1MinMb)
{
    // Both numbers are filled in even when the answer is no, because ResolveUnit logs them.
    memMb = AdChaseMemoryTier::ReadMemMb();
    stage1MinMb = RemoteConfig::Whole("AdChase_Stage1_MinMemoryMb", AdChaseMemoryTier::DefaultStage1MinMemoryMb);
    return AdChaseMemoryTier::IsStage1Allowed(memMb, stage1MinMb);
}

AdUnitRef AdsManager_Admob::GetBannerAdUnit()
{
    return AdsCommon::IsDisableAdmobAds_Banner() ? nullptr : std::make_shared<BannerAds_Admob>();
}

AdUnitRef AdsManager_Admob::GetInterstitialAdUnit()
{
    const AdUnitRef unit = ResolveUnit(false);
    if (!AdsCommon::IsDisableAdmobAds_Interstitial())
        kvInterstitialAdUnit = unit;
    return unit;
}

AdUnitRef AdsManager_Admob::GetRewardedAdUnit()
{
    return ResolveUnit(true);
}

// Tries the paths in a fixed order: with AdMob disabled for this kind, a native unit or none; then
// the chase, if memory and switch allow it; then the ladder. Each path logs its choice before the
// unit is made.
AdUnitRef AdsManager_Admob::ResolveUnit(bool isRV)
{
    const std::string head = Format("[AdChaseTrace] event=AdUnitPathResolved adType={0} adChaseEnabled={1} ",
                                    isRV ? "RV" : "INT", KvAdsDebug::Lower(IsChaseEnabled()));
    if (isRV ? AdsCommon::IsDisableAdmobAds_RV() : AdsCommon::IsDisableAdmobAds_Interstitial()) {
        const bool usesNative = isRV ? If_Use_NativeRewardAds() : If_Use_NativeInterstitial();
        KvAdsDebug::Log(head + Format("adsDisabled=true useNative={0} selectedPath={1}", KvAdsDebug::Lower(usesNative),
                                      usesNative ? "Native" : "None"));
        return usesNative ? MakeNative(isRV ? AdsType::NativeReward : AdsType::NativeInterstitial) : nullptr;
    }
    int memMb = 0, stage1MinMb = 0;
    // Memory is asked first so that its numbers are known to the log below even when the chase is
    // switched off. The other way round they would be logged as 0.
    if (IsAdChaseMemoryAllowed(memMb, stage1MinMb) && IsChaseEnabled()) {
        KvAdsDebug::Log(head + "adsDisabled=false useNative=false selectedPath=AdChase");
        // The anchor goes along as a question, not as a price, so it is read from whatever is
        // loaded when the chase asks. The question holds this manager, which must therefore
        // outlive it. If no chase unit comes back, the ladder takes the place.
        if (AdUnitRef chase =
                MakeChase(isRV, [this, isRV] { return isRV ? ReadRvFallbackAnchor() : ReadIntFallbackAnchor(); }))
            return chase;
    }
    KvAdsDebug::Log(head + Format("memMb={0} stage1MinMb={1} adsDisabled=false useNative=false selectedPath=CustomKV",
                                  memMb, stage1MinMb));
    if (isRV)
        return std::make_shared<RewardAds_CustomKV_Admob>();
    return std::make_shared<InterstitialAds_CustomKV_AdMob>();
}

AdUnitRef AdsManager_Admob::GetNativeInterstitialAdUnit()
{
    // Both must agree: native interstitials not disabled for AdMob, and the feature open. The
    // rewarded twin below follows the same pattern.
    return !AdsCommon::IsDisableAdmobAds_Interstitial_Native() && AdsCommon::IsOpenNativeInterstitialAds()
               ? MakeNative(AdsType::NativeInterstitial)
               : nullptr;
}

AdUnitRef AdsManager_Admob::GetNativeRewardAdUnit()
{
    return !AdsCommon::IsDisableAdmobAds_RV_Native() && AdsCommon::IsOpenNativeRewardAds()
               ? MakeNative(AdsType::NativeReward)
               : nullptr;
}

AdUnitRef AdsManager_Admob::GetNativeAppOpenAdUnit()
{
    return AdsCommon::IsShowAppOpen() ? MakeNative(AdsType::NativeAppOpen) : nullptr;
}

AdsIdList AdsManager_Admob::GetAdsId(AdsType type)
{
    switch (type) {
    case AdsType::Banner:
        // Native ids need both signs, the ordinary banner disabled and the native one switched on.
        // In any other case the ordinary ids are given, and the interstitial and rewarded cases
        // below work alike.
        return AdsCommon::IsDisableAdmobAds_Banner() && If_Use_NativeBanner() ? Ids("Admob_Native_Banner")
                                                                              : GetStandardAdmobBannerAdUnitIds();
    case AdsType::Interstitial:
        return AdsCommon::IsDisableAdmobAds_Interstitial() && If_Use_NativeInterstitial()
                   ? Ids("Admob_Disable_RV_Interitial")
                   : OrdinaryIds("Interstitial");
    case AdsType::Reward:
        return AdsCommon::IsDisableAdmobAds_RV() && If_Use_NativeRewardAds() ? Ids("Admob_Disable_RV_Interitial")
                                                                             : OrdinaryIds("Rewarded");
    case AdsType::NativeInterstitial:
        return IdOr(AdsCommon::RemoteNativeInterstitialAdId(), "Admob_Native_Interstitial");
    case AdsType::NativeReward:
        return IdOr(AdsCommon::RemoteNativeRewardAdId(), "Admob_Native_Reward");
    case AdsType::NativeAppOpen:
        // Shares the table list of native interstitials, but a remote interstitial id does not
        // reach it.
        return Ids("Admob_Native_Interstitial");
    }
    return nullptr;
}

AdsIdList AdsManager_Admob::GetStandardAdmobBannerAdUnitIds() const
{
    return OrdinaryIds("Banner");
}

AdsIdList AdsManager_Admob::GetNativeBannerHybridFallbackStandardBannerIds()
{
    // Asks for the ordinary ids directly, because GetAdsId may answer with the native list for a
    // banner.
    return GetStandardAdmobBannerAdUnitIds();
}

// --- Coming back to the game

void AdsManager_Admob::ShowAppOpenAds()
{
    constexpr float Pause = 0.2f;
    if (!isInitComplete || IsRemovePopupAds())
        return;
    Log::Info("恢复焦点");
    const bool isBuying = GameManager::HasPurchase() && GameManager::Purchase().IsPurchasing();
    // Coming back from a purchase, or while CurState still names something, is no occasion for an
    // ad.
    if (isBuying || !GameManager::CurState->empty())
        return;
    Analytics::Record("OnApplicationFocus_True");
    GameManager::Task().AddDelayTriggerTask(Pause, WhileAlive(this, [this] { ShowAppOpenAd(); }));
}

// --- An interstitial in the place of a rewarded ad

bool AdsManager_Admob::IsInterstitialReadyForReward() const
{
    return IsUseKVGroupInterstitial && !IsRemovePopupAds() && IsLoaded(kvInterstitialAdUnit.lock());
}

bool AdsManager_Admob::CheckRewardedAdIsLoaded()
{
    // Uses the same condition as ShowInterstitialForReward, so an interstitial that is promised
    // here is also one that may be shown there.
    return AdsManagerBase::CheckRewardedAdIsLoaded() || IsInterstitialReadyForReward();
}

bool AdsManager_Admob::ShowRewardedAd(const std::string& rewardType)
{
    return AdsManagerBase::ShowRewardedAd(rewardType) || ShowInterstitialForReward(rewardType);
}

bool AdsManager_Admob::ShowInterstitialForReward(const std::string& rewardType)
{
    // Checked again, because a show can be asked for without CheckRewardedAdIsLoaded having been
    // called first.
    if (!IsInterstitialReadyForReward())
        return false;
    const AdUnitRef unit = kvInterstitialAdUnit.lock();
    unit->ClearDiagnosticShow();
    return unit->Show(rewardType);
}

// --- What the chase may start from

AdChaseFallbackAnchor AdsManager_Admob::ReadLoadEstimateAnchor(const AdUnitRef& unit,
                                                               AdChaseFallbackAnchorSource source)
{
    // Without a loaded ad, or below one millionth, the anchor stays empty and the callers go on to
    // their next source.
    const int64_t micros = IsLoaded(unit) ? AdUnitBase::ToMicros(unit->AdLoadRevenue) : 0;
    return micros >= 1 ? AdChaseFallbackAnchor{micros, source} : AdChaseFallbackAnchor();
}

AdChaseFallbackAnchor AdsManager_Admob::ReadIntFallbackAnchor() const
{
    using Source = AdChaseFallbackAnchorSource;
    const auto own = ReadLoadEstimateAnchor(nativeInterstitialAdUnit, Source::NativeInterstitialLoadEstimate);
    // The native interstitial's own price comes first. That of the native rewarded ad counts only
    // where one kind may fill in for the other.
    if (own.HasValue() || !AdsCommon::IsNativeCrossFillEnabled())
        return own;
    return ReadLoadEstimateAnchor(nativeRewardAdUnit, Source::NativeRewardLoadEstimate);
}

AdChaseFallbackAnchor AdsManager_Admob::ReadRvFallbackAnchor() const
{
    using Source = AdChaseFallbackAnchorSource;
    auto anchor = ReadLoadEstimateAnchor(nativeRewardAdUnit, Source::NativeRewardLoadEstimate);
    if (!anchor.HasValue() && AdsCommon::IsNativeCrossFillEnabled())
        anchor = ReadLoadEstimateAnchor(nativeInterstitialAdUnit, Source::NativeInterstitialLoadEstimate);
    const AdUnitRef interstitial = kvInterstitialAdUnit.lock();
    // The interstitial is the last resort, and its price counts only if it could also stand in for
    // the rewarded ad: the switch must be on and pop-up ads not removed.
    if (anchor.HasValue() || !interstitial || !IsUseKVGroupInterstitial || ReadRemoveAdsForRescue())
        return anchor;
    if (const IAdChaseAdapter* chase = ChaseAdapter(interstitial)) {
        // A chase unit answers with the price at the head of its pool. If that is 0 the anchor
        // stays empty, and the load estimate below is not tried in its stead.
        const int64_t price = chase->GetReadyHeadPriceMicrosNoHistory();
        return price > 0 ? AdChaseFallbackAnchor{price, Source::InterstitialAdChasePoolHead} : AdChaseFallbackAnchor();
    }
    return ReadLoadEstimateAnchor(interstitial, Source::CustomKvInterstitialLoadEstimate);
}
