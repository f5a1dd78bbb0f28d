/*
 * Connects the events of CloudX with the game, separately for interstitials and rewarded ads.
 * Answers to loads go to the dispatcher, which finds the waiting unit by the place; news of a show
 * goes to the unit that is registered as owner of the place. Payments go to the diagnostics, to
 * the income records and to the listeners of RevenuePaidUsd.
 */
#include "game/ads/cloudx/CloudXChaseCallbackBridge.h"

#include "game/ads/AdsComponent.h"
#include "game/ads/admob/AdmobUtils.h"
#include "game/ads/admob/KvAdsDebug.h"
#include "game/ads/cloudx/CloudXChaseAds.h"
#include "game/ads/cloudx/CloudXChaseShowOwners.h"
#include "game/ads/value/AdsTaichiRecordManager.h"
#include "game/framework/Log.h"
#include "services/ads/AdTables.h"
#include "services/ads/CloudX.h"

ANSWER(AdsComponent::StartCloudX, CloudXChaseCallbackBridge::InitializeCloudX)

namespace {

constexpr const char* Currency = "USD";
constexpr const char* Precision = "APPROXIMATE";

void CountPaid(bool isRV, const CloudX::Ad& ad)
{
    const int64_t micros = AdUnitBase::ToMicros(ad.revenue);
    // The payment is tied to its show by the place alone, without looking up the unit. The same
    // binding then records both steps, raw and accepted.
    AdDiagnosticShowBinding binding = CloudXChaseShowOwners::Of(isRV).TakeAttribution(ad.adUnitId);
    binding.Record("paid_raw", "received", "",
                   {{"value_micros", micros}, {"currency", Currency}, {"precision", Precision}, {"adapter", "cloudx"}});
    KvAdsDebug::Attempt("[CloudXChase] Taichi revenue record failed: ",
                        [&] { AdsTaichiRecordManager::OnCloudXAdRevenuePaidEvent(ad.revenue); });
    AdmobUtils::ReportIncome(isRV ? "RewardedAd" : "InterstitialAd", {micros, Currency, Precision}, ad.adUnitId,
                             ad.networkName);
    // A payment of zero or less is marked as an anomaly, but is still reported and passed on.
    binding.Record("paid_accepted", "accepted", "",
                   {{"adapter", ad.networkName.empty() ? "cloudx" : ad.networkName},
                    {"paid_anomaly", ad.revenue <= 0 ? "non_positive_value" : "na"}});
    // Turns the price of one view into that of a thousand: 0.0125 becomes 12.5.
    CloudXChaseCallbackBridge::RevenuePaidUsd(isRV)(ad.revenue * 1000);
}

CloudX::Events EventsOf(bool isRV)
{
    const auto tellOwner = [isRV](const CloudX::Ad& ad, auto tell) {
        // Without a registered owner the event is dropped. Answers to loads do not come this way,
        // since a unit registers only when it shows.
        if (CloudXChaseAds* owner = CloudXChaseShowOwners::Of(isRV).Get(ad.adUnitId))
            tell(*owner);
    };
    return {
        .LoadSuccess =
            [isRV](const CloudX::Ad& ad) {
                CloudXChaseCallbackDispatcher::Of(isRV).RouteLoadSuccess(ad.adUnitId, ad.revenue);
            },
        .LoadFailed = [isRV](const std::string& adUnitId,
                             const std::string&) { CloudXChaseCallbackDispatcher::Of(isRV).RouteLoadFailed(adUnitId); },
        .Hidden = [tellOwner](const CloudX::Ad& ad) { tellOwner(ad, [](auto& owner) { owner.HandleHidden(); }); },
        .ShowFailed =
            [tellOwner](const CloudX::Ad& ad, const std::string& error) {
                tellOwner(ad, [&error](auto& owner) { owner.HandleShowFailed(error.empty() ? "sdk_error" : error); });
            },
        .Rewarded = [tellOwner](const CloudX::Ad& ad) { tellOwner(ad, [](auto& owner) { owner.HandleRewarded(); }); },
        .RevenuePaid = [isRV](const CloudX::Ad& ad) { CountPaid(isRV, ad); },
    };
}

} // namespace

void CloudXChaseCallbackBridge::InitializeCloudX()
{
    CloudX& network = CloudX::Get();
    // The handlers are set before Start, so that no answer can come while they are missing.
    network.events = {EventsOf(false), EventsOf(true)};
    network.Start(AdTables::Get().IdOf("CloudX_Application"),
                  {.hashedUserId = "hashed-user-id",
                   .keyValues = {{"user_level", "premium"}},
                   .appKeyValues = {{"app_version", "1.0.0"}}},
                  [](const std::string& error) {
                      if (error.empty())
                          Log::Debug("CloudX SDK 初始化成功");
                      else
                          Log::Error("SDK 初始化失败: {0}", error);
                  });
}

Event<double>& CloudXChaseCallbackBridge::RevenuePaidUsd(bool isRV)
{
    static PerGame<std::array<Event<double>, 2>> events;
    // The flag is the index: interstitials have 0, rewarded ads 1.
    return (*events)[isRV];
}
