/*
 * Answers the questions that decide which ads may run, mostly from remote values with a built-in
 * default for each. Some answers also depend on how weak the device is, and some have a local
 * switch that decides before or beside the remote value. Nothing is kept here, so each call asks
 * again and a changed remote value can count at once.
 */
#include "game/ads/AdsCommon.h"

#include "game/framework/GameManager.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/device/SystemInfoManager.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"

namespace {

// The local switch is enough by itself, on any device. Without it the device must be weak and the
// remote value true; on a strong device the remote value is not even read.
bool HoldsForWeakDevice(bool isForced, const char* remoteKey, bool usual = false)
{
    return isForced || (SystemInfoManager::DeviceHelper::IsLowEndDevice() && RemoteConfig::Bool(remoteKey, usual));
}

int Number(const char* remoteKey, long usual)
{
    return static_cast<int>(RemoteConfig::Long(remoteKey, usual));
}

} // namespace

bool AdsCommon::IsDisableAdmobAdsByLowEndDevice()
{
    return HoldsForWeakDevice(IsLocalForceDisableAdmobAdsByLowDevices(), "Is_Disable_Admob_Ads_By_Low_End_Device");
}

bool AdsCommon::IsDisableAdmobAds_Banner()
{
    // The default is true here and for interstitials: without a remote value a weak device gets
    // neither, while rewarded ads, whose default is false, stay on.
    return HoldsForWeakDevice(IsDisableAdmobBannerByLowDevices(), "Is_Disable_Admob_Banner_By_Low_Devices", true);
}

bool AdsCommon::IsDisableAdmobAds_Interstitial()
{
    return HoldsForWeakDevice(IsDisableAdmobInterstitialByLowDevices(), "Is_Disable_Admob_Interstitial_By_Low_Devices",
                              true);
}

bool AdsCommon::IsDisableAdmobAds_RV()
{
    return HoldsForWeakDevice(IsDisableAdmobRVByLowDevices(), "Is_Disable_Admob_RV_By_Low_Devices");
}

bool AdsCommon::IsDisableAdmobAds_Interstitial_Native()
{
    return HoldsForWeakDevice(IsDisableAdmobNativeInterstitialByLowDevices(),
                              "Is_Disable_Admob_Interstitial_Native_By_Low_Devices");
}

bool AdsCommon::IsDisableAdmobAds_RV_Native()
{
    return HoldsForWeakDevice(IsDisableAdmobNativeRVByLowDevices(), "Is_Disable_Admob_RV_Native_By_Low_Devices");
}

bool AdsCommon::IsDisableMediationInitialization()
{
    // Goes by memory size, not by the low-end test that the answers above use.
    return IsForceDisableMediationInitialization() ||
           (SystemInfoManager::IsLowMemorySize() && RemoteConfig::Bool("Is_Disable_Mediation_Initialization", false));
}

bool AdsCommon::IsOpenSurpLowDeviceSpecialTreatment()
{
    return RemoteConfig::Bool("Is_Open_Low_Device_Special_Treatment", false);
}

bool AdsCommon::IsSrupLowPerformanceMachine()
{
    // Little memory alone is not enough: the special treatment must be switched on remotely, and
    // by default it is off.
    return IsOpenSurpLowDeviceSpecialTreatment() && SystemInfoManager::IsSurpLowMemorySize();
}

bool AdsCommon::IsAdsUseAdmob()
{
    // The local switch wins here: while it is on, the answer is no whatever the remote value says.
    return RemoteConfig::Bool("If_Use_AdmobSDK", true) && !IsCanLocalUseYandex();
}

bool AdsCommon::IsOpenUseGprp()
{
    // The local switch can only turn this on. A remote false holds just as long as that switch is
    // off, as in the next three.
    return RemoteConfig::Bool("Enable_GPRP", true) || IsCanLocalUseGprp();
}

bool AdsCommon::IsShowAppOpen()
{
    return IsLocalShowAppOpen() || RemoteConfig::Bool("Is_Show_AppOpen", false);
}

bool AdsCommon::IsOpenNativeInterstitialAds()
{
    return RemoteConfig::Bool("Is_Open_Native_Interstitial_Ads", true) || IsForceOpenNativeInterstitial();
}

bool AdsCommon::IsOpenNativeRewardAds()
{
    return RemoteConfig::Bool("Is_Open_Native_Reward_Ads", true) || IsForceOpenNativeReward();
}

bool AdsCommon::IsNativeCrossFillEnabled()
{
    // Static, so the text is built once and not at each call.
    static const std::string key = "Native_CrossFill_Enable"; // asked every few frames
    return RemoteConfig::Bool(key, false);
}

bool AdsCommon::IsUseKVAds()
{
    return RemoteConfig::Bool("Is_Use_KV_Ads", false);
}

bool AdsCommon::IsNoUseYandexLastId()
{
    return RemoteConfig::Bool("Is_No_Use_Last_Yandex_AdsId", false);
}

bool AdsCommon::IsOpenExecutionByFrame()
{
    return RemoteConfig::Bool("Is_Open_Execution_By_Frame", true);
}

bool AdsCommon::IsDestroyBannerByLowMemory()
{
    return RemoteConfig::Bool("IsDestroyBannerByLowMemory", false);
}

bool AdsCommon::IsLowDeviceLoadBanner()
{
    return RemoteConfig::Bool("If_Low_Device_Load_Banner", true);
}

int AdsCommon::BannerNeedLevel()
{
    // Without a remote value banners and interstitials start at level 10, rewarded ads at level 3.
    return Number("Show_Banner_Start_Level", 10);
}

int AdsCommon::InterstitialNeedLevel()
{
    return Number("Show_Interstitial_Start_Level", 10);
}

int AdsCommon::RVNeedLevel()
{
    return Number("Show_RV_Need_Level", 3);
}

std::string AdsCommon::RemoteNativeInterstitialAdId()
{
    return RemoteConfig::String("Remote_Native_Interstitial_Ads_Id", "");
}

std::string AdsCommon::RemoteNativeRewardAdId()
{
    return RemoteConfig::String("Remote_Native_Reward_Ads_Id", "");
}

void AdsCommon::NotifyFullscreenAdClosed()
{
    // An ad may close when there is no event component to tell, and then the news is dropped.
    // Otherwise AdsCanvasPanel hears it and decides whether to hide.
    if (GameManager::HasEvent())
        GameManager::Event().Fire(nullptr, CommonEventArgs::Create(CommonEventType::AdsCanvasDismiss));
}
