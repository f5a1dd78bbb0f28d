/*
 * Records purchases, advertisement revenue and interstitial events under "attribution" in the
 * EventLog, and turns the first conversion data of a run into an analytics event. Reports go
 * through Send, which drops them until Init has run. Conversion data takes another way: a preload
 * step starts Attribution with a callback into onConversionDataSuccess, whose result goes to
 * Analytics without asking whether Init has run.
 */
#include "game/data/cloud/AppsFlyerComponent.h"

#include "engine/core/LowerCase.h"
#include "engine/device/Device.h"
#include "game/data/models/CloudMap.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "services/analytics/EventLog.h"
#include "services/attribution/Attribution.h"
#include "services/documents/DocumentText.h"

COMPONENT(AppsFlyerComponent)

// Not before reports are taken.
REGISTER(ProcedureResourcesPreload::Steps, 105, Attribution, {[] {
             AppsFlyerComponent& attribution = GameManager::AppsFlyer();
             Attribution::Get().Start(WhileAlive(
                 &attribution, [&attribution](const std::string& data) { attribution.onConversionDataSuccess(data); }));
         }})

void AppsFlyerComponent::Init()
{
    isInit = true;
    Log::Info("Init AppsFlyer...");
}

void AppsFlyerComponent::Send(const std::string& event, const Analytics::Parameters& values)
{
    if (isInit)
        EventLog::Get().Record("attribution", event, values);
}

void AppsFlyerComponent::SendPurchaseEvent(const std::map<std::string, std::string>& eventValues)
{
    Send("af_purchase", {eventValues.begin(), eventValues.end()});
}

// The two ad entry points below differ only in network and currency: AdMob brings its own currency
// code, ApplovinMax is booked in USD.
void AppsFlyerComponent::RecordRevenue(const char* network, double value, const AdPlace& ad,
                                       const std::string& currencyCode)
{
    Send("ad_revenue", {{"country", Device::Get().facts.region},
                        {"ad_unit", ad.adUnit},
                        {"ad_type", ad.adType},
                        {"placement", ad.placement},
                        {"monetization_network", ad.placement},
                        {"mediation_network", network},
                        {"currency", currencyCode},
                        {"revenue", value}});
}

void AppsFlyerComponent::RecordAdsEventAdmob(double value, const AdPlace& ad, const std::string& currencyCode)
{
    RecordRevenue("GoogleAdMob", value, ad, currencyCode);
}

void AppsFlyerComponent::RecordAdsEvent(double value, const AdPlace& ad)
{
    RecordRevenue("ApplovinMax", value, ad, "USD");
}

void AppsFlyerComponent::onConversionDataSuccess(const std::string& conversionData)
{
    // The flag is set before anything is parsed, so a second call returns here even when the first
    // text could not be read.
    if (std::exchange(onConversionDataSuccessParsed, true))
        return;
    Log::Warning("onConversionDataSuccess " + conversionData);
    ConversionData data;
    // A failure part of the way leaves the pairs read so far. If is_first_launch is not among
    // them, nothing is recorded.
    Guarded("conversion data", [&] {
        for (const auto& [key, value] : ReadDocument(conversionData))
            if (!value.IsEmpty())
                data[key] = CloudToText(value);
    });
    if (!IsFirstLaunch(data))
        return;
    Analytics::Parameters parameters;
    for (const char* key : {"campaign", "campaign_id", "media_source", "af_status", "af_adset", "af_ad_id"})
        parameters.emplace_back(key, GetConversionValue(data, key));
    Analytics::Record("AF_onConversionDataSuccess", parameters);
}

bool AppsFlyerComponent::IsFirstLaunch(const ConversionData& data)
{
    return LowerCase(GetConversionValue(data, "is_first_launch")) == "true";
}

// A missing key gives the word "Empty", not an empty string: IsFirstLaunch then compares "empty"
// with "true" and says no, and an absent campaign is reported as "Empty".
std::string AppsFlyerComponent::GetConversionValue(const ConversionData& data, const std::string& key)
{
    const auto found = data.find(key);
    return found == data.end() ? "Empty" : found->second;
}
