#pragma once

#include "game/framework/saves/PlayerPrefsPro.h"

#include <string>

// Every switch of the ads. Most come from afar; a developer can force them on one device; some hold for weak devices
// only. Each is looked up whenever it is asked for.
class AdsCommon {
public:
    // --- Forced by a developer. They mostly count from the next start on.
#define LOCAL_SWITCH(Name, Key)                                                                                        \
    static bool Name()                                                                                                 \
    {                                                                                                                  \
        return PlayerPrefsPro::GetInt(Key) == 1;                                                                       \
    }                                                                                                                  \
    static void Set##Name(bool is)                                                                                     \
    {                                                                                                                  \
        PlayerPrefsPro::SetInt(Key, is);                                                                               \
    }

    LOCAL_SWITCH(IsCanLocalUseYandex, "IsCanLocalUseYandex")
    LOCAL_SWITCH(IsCanLocalUseGprp, "IsCanLocalUseGPRP")
    LOCAL_SWITCH(IsForceOpenNativeInterstitial, "IsForceOpenNativeInterstitial")
    LOCAL_SWITCH(IsForceOpenNativeReward, "IsForceOpenNativeReward")
    LOCAL_SWITCH(IsForceCloseAds, "IsForceCloseAds")
    LOCAL_SWITCH(IsForceDisableMediationInitialization, "IsForceDisableMediationInitialization")
    LOCAL_SWITCH(IsLocalShowAppOpen, "IsLocalShowAppOpen")
    LOCAL_SWITCH(IsLocalForceDisableAdmobAdsByLowDevices, "IsLocalForceDisableAdmobAdsByLowDevices")
    LOCAL_SWITCH(IsDisableAdmobBannerByLowDevices, "IsDisableAdmobBannerByLowDevices")
    LOCAL_SWITCH(IsDisableAdmobInterstitialByLowDevices, "IsDisableAdmobInterstitialByLowDevices")
    LOCAL_SWITCH(IsDisableAdmobRVByLowDevices, "IsDisableAdmobRVByLowDevices")
    LOCAL_SWITCH(IsDisableAdmobNativeInterstitialByLowDevices, "IsDisableAdmobNativeInterstitialByLowDevices")
    LOCAL_SWITCH(IsDisableAdmobNativeRVByLowDevices, "IsDisableAdmobNativeRVByLowDevices")
#undef LOCAL_SWITCH

    // --- What devices that are known to be too weak do without
    static bool IsDisableAdmobAdsByLowEndDevice(); // ads at all
    static bool IsDisableAdmobAds_Banner();
    static bool IsDisableAdmobAds_Interstitial();
    static bool IsDisableAdmobAds_RV();
    static bool IsDisableAdmobAds_Interstitial_Native();
    static bool IsDisableAdmobAds_RV_Native();
    static bool IsDisableMediationInitialization();
    static bool IsOpenSurpLowDeviceSpecialTreatment();
    static bool IsSrupLowPerformanceMachine();

    // --- Which ads there are
    static bool IsCloseAds()
    {
        return IsForceCloseAds();
    }
    static bool IsAdsUseAdmob();
    static bool IsOpenUseGprp(); // asks for consent first
    static bool IsShowAppOpen();
    static bool IsOpenNativeInterstitialAds();
    static bool IsOpenNativeRewardAds();
    static bool IsNativeCrossFillEnabled(); // one kind of native ads stands in for the other
    static bool IsUseKVAds();
    static bool IsNoUseYandexLastId();
    static bool IsOpenExecutionByFrame();
    static bool IsDestroyBannerByLowMemory();
    static bool IsLowDeviceLoadBanner();
    static int BannerNeedLevel();       // from here on
    static int InterstitialNeedLevel(); // above it
    static int RVNeedLevel();
    static std::string RemoteNativeInterstitialAdId(); // empty: the built-in one
    static std::string RemoteNativeRewardAdId();

    static void NotifyFullscreenAdClosed(); // whatever was put up behind the ad may go
};
