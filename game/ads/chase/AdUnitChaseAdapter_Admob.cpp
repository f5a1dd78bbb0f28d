/*
 * Builds the chase for one ad type and runs it behind the ordinary ad unit interface. Decide reads
 * the device's memory and the remote config once, at construction, and fills a Setup in which
 * stage 2 or 3 simply has no factory when it is not allowed. Afterwards the adapter passes calls
 * on to the coordinator and copies its price back after each update. Disposed coordinators move to
 * a list, where they stay while late answers may still reach them.
 */
#include "game/ads/chase/AdUnitChaseAdapter_Admob.h"

#include "game/ads/admob/AdsManager_Admob.h"
#include "game/ads/chase/AdChaseMemoryTier.h"
#include "game/ads/chase/AdChasePriceLog.h"
#include "game/ads/chase/AdmobAdChaseAnalytics.h"
#include "game/ads/chase/IlarAds.h"
#include "game/ads/cloudx/CloudXChaseAdUnitRegistry.h"
#include "game/ads/cloudx/CloudXChaseAds.h"
#include "game/framework/PerGame.h"
#include "game/framework/RemoteConfig.h"

ANSWER(AdsManager_Admob::MakeChase, [](bool isRV, AdsManager_Admob::ReadAnchor readAnchor) -> AdUnitRef {
    return std::make_shared<AdUnitChaseAdapter_Admob>(isRV, std::move(readAnchor));
})

namespace {

// The chase unit takes the ordinary unit as its template argument, so one function makes each kind
// for both ad types.
template <template <class> class Unit> ChaseUnitRef Make(bool isRV)
{
    if (isRV)
        return std::make_shared<Unit<RewardAds_CustomKV_Admob>>();
    return std::make_shared<Unit<InterstitialAds_CustomKV_AdMob>>();
}

// Returns null when stage 3 may run, otherwise the reason for the log. The ad unit map is checked
// last, so CloudX_Stage3_NoAdUnitId is reported only where memory and remote config would have let
// the stage through.
const char* WhyNoStage3(bool isRV, const AdChaseMemoryTier::Decision& memory)
{
    if (!memory.AllowStage3)
        return "memory";
    if (!RemoteConfig::Bool("AdChase_CloudX_Stage3_Enable", true))
        return "remote_disabled";
    if (CloudXChaseAdUnitRegistry::IsMapValid(isRV))
        return nullptr;
    AdmobAdChaseAnalytics::LogCloudX("CloudX_Stage3_NoAdUnitId", AdChasePriceLog::AdType(isRV));
    return "map_invalid";
}

AdmobAdChaseCoordinator::Setup Decide(bool isRV, std::function<AdChaseFallbackAnchor()> readAnchor)
{
    const AdChaseMemoryTier::Decision memory = AdChaseMemoryTier::Evaluate(
        AdChaseMemoryTier::ReadMemMb(),
        RemoteConfig::Whole("AdChase_Stage2_MinMemoryMb", AdChaseMemoryTier::DefaultStage2MinMemoryMb),
        RemoteConfig::Whole("AdChase_Stage3_MinMemoryMb", AdChaseMemoryTier::DefaultStage3MinMemoryMb));
    const char* obstacle = WhyNoStage3(isRV, memory);
    KvAdsDebug::Log(Format("[AdChaseMemory] adType={0} memoryTier={1} memMb={2} stage2MinMb={3} stage3MinMb={4} "
                           "stage2Ok={5} stage3Ok={6} stage3Reason={7}",
                           AdChasePriceLog::AdType(isRV), memory.MemoryTierLabel(), memory.MemMb, memory.Stage2MinMb,
                           memory.Stage3MinMb, memory.AllowStage2, !obstacle, obstacle ? obstacle : "ok"));
    AdChaseMemoryTier::TrySetAnalyticsUserProperties(memory);
    AdmobAdChaseCoordinator::Setup setup{.isRV = isRV,
                                         .root = Make<iLarRoot_AdMob>(isRV),
                                         .makeStage1 = [isRV] { return Make<iLarChase_AdMob>(isRV); },
                                         .readAnchor = std::move(readAnchor)};
    if (memory.AllowStage2)
        setup.makeStage2 = [isRV] { return Make<iLar2_AdMob>(isRV); };
    if (!obstacle)
        setup.makeStage3 = [isRV] { return std::make_shared<CloudXChaseAds>(isRV); };
    return setup;
}

// Those that have ended. While an answer is due, an ad may still come for them: it is destroyed, and reported.
PerGame<std::vector<std::shared_ptr<AdmobAdChaseCoordinator>>> ended;

} // namespace

AdUnitChaseAdapter_Admob::AdUnitChaseAdapter_Admob(bool isRV, std::function<AdChaseFallbackAnchor()> readAnchor)
    : isRV(isRV), coordinator(std::make_shared<AdmobAdChaseCoordinator>(Decide(isRV, std::move(readAnchor))))
{
    coordinator->SetDebugBypassStage1Stage2ToStage3(
        RemoteConfig::Bool("AdChase_DebugBypassStage1Stage2ToStage3", false));
}

void AdUnitChaseAdapter_Admob::LoadAd(const AdsIdList&)
{
    isLoad = false;
    coordinator->Start();
}

void AdUnitChaseAdapter_Admob::Update(float elapseSeconds, float realElapseSeconds)
{
    AdUnitBase::Update(elapseSeconds, realElapseSeconds);
    coordinator->Update(elapseSeconds, realElapseSeconds);
    // Read after the coordinator's update, which may change the pool and with it the price.
    adsPrice = coordinator->GetEffectivePriceMicros();
}

void AdUnitChaseAdapter_Admob::Dispose()
{
    AdUnitBase::Dispose();
    coordinator->Dispose();
    // The list owns the coordinators because units with requests pending still call back into them
    // through a plain pointer. Those without orphans go now; this one is added unchecked and can
    // leave at a later Dispose.
    std::erase_if(*ended, [](const auto& chase) { return chase->GetDiagnostics().OrphanCount == 0; });
    ended->push_back(coordinator);
}
