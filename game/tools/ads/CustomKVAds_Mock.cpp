/*
 * Plays the life of an ad unit without a real ad: LoadAd takes a KV group and reports it loaded or
 * failed after a delay, and Show closes the ad by itself in a queued step. Both a failure and a
 * close go through Dispose, which moves offsetIndex on to the next group, and then load again
 * after a pause. The two kinds at the end differ in what they tell when an ad is loaded or closed.
 */
#include "game/tools/ads/CustomKVAds_Mock.h"

#include "game/ads/AdsCommon.h"
#include "game/ads/admob/CustomKVManager.h"
#include "game/ads/admob/FirebaseAdsJsonUtil.h"
#include "game/framework/GameManager.h"
#include "game/framework/Log.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/tools/ads/MockFirebase.h"

namespace {

std::string ValueOf(const KVGroup& group)
{
    return group ? group->Value : "null";
}

std::string AdsIdOf(const KVGroup& group, const char* none = "null")
{
    return group ? group->AdsId : none;
}

void TellReward(CustomKVAds_Mock& unit, bool isEarned, const std::string& tag)
{
    GameManager::Event().Fire(&unit,
                              RewardAdEarnedRewardEventArgs::Create(isEarned, tag.empty() ? Value() : Value(tag)));
}

} // namespace

void CustomKVAds_Mock::Note(const std::string& event, const std::string& message)
{
    if (!event.empty())
        EventLog.push_back(event);
    Log::Debug("[Ads] {0} {1}", name, message);
}

// The timer is set from the queue; WhileAlive binds the step to this unit, since the delay may
// outlast it.
void CustomKVAds_Mock::After(float seconds, void (CustomKVAds_Mock::*step)())
{
    Enqueue([this, seconds, step] {
        GameManager::Task().AddDelayTriggerTask(seconds, WhileAlive(this, [this, step] { (this->*step)(); }));
    });
}

// --- Loading

void CustomKVAds_Mock::LoadAd(const AdsIdList&)
{
    if (!IsValid())
        return Note("", Format("LoadAd 跳过：无效, offsetIndex:{0}", offsetIndex));
    if (IsLoad())
        return Note("", "LoadAd 跳过：已加载");
    if (!curKVGroup)
        curKVGroup = CustomKVManager::GetCustomKVGroup(isRV, offsetIndex, KvGroupSet::Default);
    if (!curKVGroup)
        return Log::Warning("[Ads] {0} LoadAd 无法获取 KV 分组, offsetIndex:{1}", name, offsetIndex);
    Note("", "LoadAd 开始, adsId:" + curKVGroup->AdsId + ", value:" + curKVGroup->Value);
    After(SimulateLoadDelay, &CustomKVAds_Mock::HandleMockLoaded);
}

void CustomKVAds_Mock::HandleMockLoaded()
{
    // Read when the delay is over, so the flag can still change while the ad loads.
    if (SimulateLoadFail)
        return HandleMockFailedToLoad();
    isLoad = true;
    Note("Loaded:" + ValueOf(curKVGroup), "加载成功, adsId:" + AdsIdOf(curKVGroup));
    WhenLoaded();
}

void CustomKVAds_Mock::HandleMockFailedToLoad()
{
    // Noted before Dispose, which clears the group that both texts name.
    Note("FailedToLoad:" + ValueOf(curKVGroup), "加载失败, adsId:" + AdsIdOf(curKVGroup));
    Dispose();
    After(AdsDelayLoadTime(), &CustomKVAds_Mock::Load);
}

void CustomKVAds_Mock::Dispose()
{
    isLoad = false;
    // A second Dispose finds no group and leaves the index: from 0 it goes to 1 and stays there,
    // so no group is skipped.
    if (curKVGroup)
        ++offsetIndex;
    curKVGroup.reset();
    AdUnitBase::Dispose();
}

// --- Showing

bool CustomKVAds_Mock::Show(const std::string& tag)
{
    if (!IsLoad())
        return false;
    userData = tag;
    // Falls at once, not in the queue, so that a second Show before the close is turned away.
    isLoad = false;
    Note("Shown:" + ValueOf(curKVGroup), "Show, adsId:" + AdsIdOf(curKVGroup) + ", value:" + ValueOf(curKVGroup));
    Enqueue([this] {
        WhenShown();
        HandleMockClosed();
    });
    return true;
}

void CustomKVAds_Mock::HandleMockClosed()
{
    constexpr float Pause = 0.1f;
    // Taken out now and handed to the queued step by value, as userData belongs to the next Show
    // from here on.
    const std::string tag = std::exchange(userData, "");
    // Until LoadAnew, LoadAd turns this unit away.
    SetIsValid(false);
    Dispose();
    Enqueue([this, tag] {
        AdsCommon::NotifyFullscreenAdClosed();
        TellClosed(tag);
    });
    After(Pause, &CustomKVAds_Mock::LoadAnew);
}

void CustomKVAds_Mock::LoadAnew()
{
    SetIsValid(true);
    Load();
}

// --- Income

void CustomKVAds_Mock::HandlePaidEvent()
{
    Note(Format("Paid:{0}", MockPaidValue), Format("HandlePaidEvent, value:{0}", MockPaidValue));
    Enqueue([this] { CountPaid(); });
}

void CustomKVAds_Mock::CountPaid()
{
    FirebaseAdsJsonUtil::RecordAdsPrice(MockPaidValue, isRV, false);
    // The group is read only when the queue comes to it; if it was disposed of before, the id is
    // "unknown".
    MockFirebase::Instance().RecordOnPaidEvent({isRV ? "RewardedAd" : "InterstitialAd", "USD", "ESTIMATED",
                                                AdsIdOf(curKVGroup, "unknown"),
                                                "com.google.android.gms.ads.AdMobAdapter"},
                                               MockPaidValue);
}

// --- The two kinds

void InterstitialAds_CustomKV_Mock::WhenLoaded()
{
    if (GameManager::HasEvent())
        GameManager::Event().Fire(this, InterstitialAdLoadCompleteEventArgs::Create());
}

void InterstitialAds_CustomKV_Mock::TellClosed(const std::string& tag)
{
    if (tag.empty())
        return Note("Closed:isRvSub=false", "关闭（普通插屏）");
    // A tag marks an interstitial shown in place of a rewarded ad, and that counts as earned every
    // time.
    TellReward(*this, true, tag);
    Note("Closed:isRvSub=true", "关闭（RV->INT 回退）, userData:" + tag);
}

void RewardAds_CustomKV_Mock::TellClosed(const std::string& tag)
{
    // Reset as it is read, so the next ad starts unearned; the event goes out either way, with
    // false if nothing was earned.
    const bool isEarned = std::exchange(isUserEarnedReward, false);
    TellReward(*this, isEarned, tag);
    Note(Format("Closed:reward={0}", isEarned), Format("关闭, reward:{0}", isEarned));
}
