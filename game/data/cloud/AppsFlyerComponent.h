/*
 * Declares the component that reports attribution events. Init opens the way for everything that
 * goes through Send; conversion data is handled apart from it, and only the first delivery counts.
 */
#pragma once

#include "game/framework/Analytics.h"
#include "game/framework/GameFrameworkComponent.h"

#include <map>
#include <string>

// GameManager::AppsFlyer(): tells where a player came from, and what purchases and advertisements were worth.
class AppsFlyerComponent : public GameFrameworkComponent {
public:
    using ConversionData = std::map<std::string, std::string>;
    // FirebaseManager fills these in order with the ad unit id, the source of the ad and the class
    // name of the mediation adapter.
    struct AdPlace {
        std::string adUnit, adType, placement;
    };

    void Init();
    void SendPurchaseEvent(const std::map<std::string, std::string>& eventValues);
    void SendShowSuccessInterstitialEvent() { Send("af_show_success_interstitial"); }
    void SendShowFailInterstitialEvent() { Send("af_show_fail_interstitial"); }
    void SendShowRewardedAdsEvent() { Send("af_show_rewarded_ads"); }
    void SendGameWinEvent() {} // milestones: nothing is sent so far
    void SendShowInterstitialEvent() {}
    void RecordAdsEventAdmob(double value, const AdPlace& ad, const std::string& currencyCode);
    void RecordAdsEvent(double value, const AdPlace& ad);

    void onConversionDataSuccess(const std::string& conversionData); // JSON; once a run
    static bool IsFirstLaunch(const ConversionData& data);
    static std::string GetConversionValue(const ConversionData& data, const std::string& key);

private:
    void Send(const std::string& event, const Analytics::Parameters& values = {});
    void RecordRevenue(const char* network, double value, const AdPlace& ad, const std::string& currencyCode);

    // Until Init sets it, Send drops events without a log line.
    bool isInit = false;
    bool onConversionDataSuccessParsed = false;

    FIELDS(AppsFlyerComponent, GameFrameworkComponent)
};
