/*
 * Fills the Ads group of the cheat menu with switches for ad loading, formats and networks. Most
 * entries pair a query with a setter: Toggle and ToggleQuietly build the action from the two, and
 * Disable also builds a label that changes with the state. ToggleRemoveAds, ToggleNativeBanner and
 * a few entries in the table call their component directly.
 */
#include "game/ads/AdChaseDebugOverride.h"
#include "game/ads/AdsCommon.h"
#include "game/ads/AdsComponent.h"
#include "game/ads/NativeBannerDebugOverride.h"
#include "game/ads/admob/FirebaseAdsJsonUtil.h"
#include "game/framework/Cheats.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/saves/UserGroup.h"

namespace {

// Flips the flag rather than just clearing it, so a second press brings the first state back.
void ToggleRemoveAds()
{
    AdsComponent& ads = GameManager::Ads();
    ads.SetIsRemovePopupAds(!ads.IsRemovePopupAds());
    // The flag is read again after the flip: when popup ads are allowed once more, they are set up
    // anew before RequestAds asks for them.
    if (!ads.IsRemovePopupAds())
        ads.ReInitAds();
    ads.RequestAds();
}

// A press puts it the other way round, and the log says how it is now.
Action Toggle(bool (*isOn)(), void (*set)(bool), const char* whenOn, const char* whenOff)
{
    // Captured by value, because the action is run long after this function has returned. The
    // texts are kept as bare pointers and must live as long as the action, which string literals
    // do.
    return [=] {
        set(!isOn());
        // Asks again instead of assuming the flip took hold, so the log shows the state that the
        // query really reports.
        Log::Info(" {0}", isOn() ? whenOn : whenOff);
    };
}

// Works like Toggle, but logs at debug level.
Action ToggleQuietly(bool (*isOn)(), void (*set)(bool), const char* whenOn, const char* whenOff)
{
    return [=] {
        set(!isOn());
        Log::Debug("{0}", isOn() ? whenOn : whenOff);
    };
}

void ToggleNativeBanner()
{
    NativeBannerDebugOverride::ToggleLocalForceOn();
    Log::Info("Native Banner 本地强开：{0}", NativeBannerDebugOverride::IsLocalForceOn() ? "开" : "关");
}

// Uses the two texts in opposite roles: the label names what a press will do, the log what it has
// just done. For AdmobBanner, while it is on, the label reads "本地强制关闭admob banner"; a press logs
// that same text, and the label then becomes "恢复admob banner".
Cheat Disable(int order, const char* name, bool (*isOff)(), void (*set)(bool), const char* disable, const char* restore)
{
    return {order, name, [=] { return std::string(isOff() ? restore : disable) + " "; },
            Toggle(isOff, set, disable, restore)};
}

std::string OppositeOf(bool isOff, const char* what)
{
    // Names the action a press offers, not the state: with isOff true and " 广告加载" this gives "开启
    // 广告加载".
    return std::string(isOff ? "开启" : "关闭") + what;
}

} // namespace

// The first value of an entry is its order; 180 in this group belongs to the panel of
// KVMockTestRunner. Labels given as functions can follow the state, plain texts stay as they are.
// AdLoading and Mediation take their label from one query and flip the flag of another, so a
// change to either entry has to consider both.
CHEATS(Ads,
       {{10, "RemoveAds", "Clear Remove Ads State", ToggleRemoveAds},
        {20, "NativeInterstitial", CheatLabel::Switch(AdsCommon::IsForceOpenNativeInterstitial, "native插屏"),
         Toggle(AdsCommon::IsForceOpenNativeInterstitial, AdsCommon::SetIsForceOpenNativeInterstitial, "强制开启",
                "关闭强制开启")},
        {30, "NativeReward", CheatLabel::Switch(AdsCommon::IsForceOpenNativeReward, "native RV"),
         Toggle(AdsCommon::IsForceOpenNativeReward, AdsCommon::SetIsForceOpenNativeReward, "强制开启", "关闭强制开启")},
        {40, "NativeBanner",
         CheatLabel::Switch(NativeBannerDebugOverride::IsLocalForceOn,
                            "本地强开 Native Banner（持久化，重启广告生效）"),
         ToggleNativeBanner},
        {50, "AdLoading", [] { return OppositeOf(AdsCommon::IsCloseAds(), " 广告加载"); },
         Toggle(AdsCommon::IsForceCloseAds, AdsCommon::SetIsForceCloseAds, "强制关闭", "开启")},
        {60, "Mediation", [] { return OppositeOf(AdsCommon::IsDisableMediationInitialization(), " mediation初始化"); },
         Toggle(AdsCommon::IsForceDisableMediationInitialization, AdsCommon::SetIsForceDisableMediationInitialization,
                "关闭渠道初始化", "开启渠道初始化")},
        {70, "AppOpenAds", CheatLabel::Switch(AdsCommon::IsLocalShowAppOpen, " AppOpenAds"),
         Toggle(AdsCommon::IsLocalShowAppOpen, AdsCommon::SetIsLocalShowAppOpen, "开启ads初始化", "关闭ads初始化")},
        Disable(80, "AdmobAds", AdsCommon::IsLocalForceDisableAdmobAdsByLowDevices,
                AdsCommon::SetIsLocalForceDisableAdmobAdsByLowDevices, "本地强制关闭admob广告初始化", "恢复广告初始化"),
        Disable(90, "AdmobBanner", AdsCommon::IsDisableAdmobBannerByLowDevices,
                AdsCommon::SetIsDisableAdmobBannerByLowDevices, "本地强制关闭admob banner", "恢复admob banner"),
        Disable(100, "AdmobInterstitial", AdsCommon::IsDisableAdmobInterstitialByLowDevices,
                AdsCommon::SetIsDisableAdmobInterstitialByLowDevices, "本地强制关闭admob 插屏", "恢复admob 插屏"),
        Disable(110, "AdmobReward", AdsCommon::IsDisableAdmobRVByLowDevices, AdsCommon::SetIsDisableAdmobRVByLowDevices,
                "本地强制关闭admob RV", "恢复Admob RV"),
        Disable(120, "AdmobNativeInterstitial", AdsCommon::IsDisableAdmobNativeInterstitialByLowDevices,
                AdsCommon::SetIsDisableAdmobNativeInterstitialByLowDevices, "本地强制关闭admob native 插屏",
                "恢复admob native 插屏"),
        Disable(130, "AdmobNativeReward", AdsCommon::IsDisableAdmobNativeRVByLowDevices,
                AdsCommon::SetIsDisableAdmobNativeRVByLowDevices, "本地强制关闭admob native RV", "恢复admob native RV"),
        {140, "AdsOfJson", "使用firebasejson加载广告",
         [] { FirebaseAdsJsonUtil::SetIsDebugger(!FirebaseAdsJsonUtil::IsDebugger()); }},
        {150, "ReloadBanner", "删掉banner并重新加载", [] { GameManager::Ads().DestroyBannerAndReLoad(); }},
        {160, "Yandex", "是否强制使用Yandex",
         ToggleQuietly(AdsCommon::IsCanLocalUseYandex, AdsCommon::SetIsCanLocalUseYandex, "是否使用Yandex：使用",
                       "是否使用Yandex：不使用")},
        {170, "Gprp", "是否手动开启GPRP测试",
         ToggleQuietly(AdsCommon::IsCanLocalUseGprp, AdsCommon::SetIsCanLocalUseGprp, "是否手动开启GPRP测试：开启",
                       "是否手动开启GPRP测试：不开启")},
        {172, "AdReports", CheatLabel::Switch(UserGroup::IsAdLoadShow, "广告加载展示上报（重启生效）"),
         Toggle(UserGroup::IsAdLoadShow, UserGroup::SetIsAdLoadShow, "开启上报", "关闭上报")},
        {175, "AdChase", [] { return std::string("广告追价（重启生效）：") + AdChaseDebugOverride::ModeLabel(); },
         AdChaseDebugOverride::CycleMode}})
