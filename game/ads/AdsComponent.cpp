/*
 * Brings ads into the game: waits for the remote settings, makes one adsManager some seconds later
 * and passes the game's questions on to it. A show first covers the game, then half a second later
 * looks again whether the ad is still there. For an interstitial the caller's action waits in
 * next, and GoOn runs it when the ad closes, when a timer ends or when another interstitial is
 * asked for. For a rewarded ad the reward event ends the wait, and a timer fires that same event
 * if none has come. Without a manager, questions about loaded ads get false and those about prices
 * -1.
 */
#include "game/ads/AdsComponent.h"

#include "engine/core/Clock.h"
#include "engine/device/Device.h"
#include "game/ads/AdsAtHand.h"
#include "game/ads/AdsCanvasPanel.h"
#include "game/ads/AdsCommon.h"
#include "game/ads/RewardedAdDesk.h"
#include "game/ads/admob/AdsManager_Admob.h"
#include "game/ads/value/AnalyticsMilestoneTracker.h"
#include "game/ads/value/HighValueAdLog.h"
#include "game/data/PlayerDataComponent.h"
#include "game/data/cloud/AppsFlyerComponent.h"
#include "game/data/cloud/FirebaseComponent.h"
#include "game/flow/ProcedureResourcesPreload.h"
#include "game/framework/AnviloUtility.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/CommonEventArgs.h"
#include "game/framework/events/EventComponent.h"
#include "game/framework/events/GameEvents.h"
#include "game/framework/tasks/TaskComponent.h"
#include "game/ui/GameUIComponent.h"

COMPONENT(AdsComponent)
REGISTER(ProcedureResourcesPreload::Steps, 150, Ads,
         {[] { GameManager::Ads().Init(); }, [] { return GameManager::Ads().IsInitComplete(); }, 0.1f})

namespace {

constexpr float UntilTheAd = 0.5f; // the overlay is seen by then
constexpr float UntilItGoesOn = 1; // without an ad

void Later(float seconds, Action action)
{
    GameManager::Task().AddDelayTriggerTask(seconds, std::move(action));
}

void Uncover()
{
    const GameUIComponent& forms = GameManager::UI();
    if (forms.HasUIForm<AdsCanvasPanel>() || forms.IsLoadingUIForm("AdsCanvasPanel")) // then it does not come
        GameManager::UI().HideUIForm<AdsCanvasPanel>();
}

bool IsOffline()
{
    return Device::Get().facts.reachability == Reachability::None;
}

AdDiagnosticTracker& Tracker()
{
    return AdDiagnosticTracker::Shared();
}

void Record(const AdShowAttemptRef& attempt, AdDiagnosticTracker::Step step)
{
    // The step came in by value, so filling in the network here leaves the caller's own untouched.
    step.networkState = IsOffline() ? "not_reachable" : "reachable";
    Tracker().RecordShow(attempt, step);
}

// Writes the last step of an attempt while it is still open, then closes it by its id. Both ways
// of failing in InterstitialIsDue and the early return in ShowInterstitialAd end here.
void EndAttempt(const AdShowAttemptRef& attempt, const char* result, const std::string& reason)
{
    Record(attempt, {.step = "attempt_terminal", .result = result, .reason = reason});
    Tracker().CloseAttempt(attempt->AttemptId);
}

} // namespace

void AdsComponent::WhenCreated()
{
    GameFrameworkComponent::WhenCreated();
    GameManager::Event().Subscribe(RewardAdEarnedRewardEventArgs::EventId, [this](Object*, GameEventArgs& e) {
        RewardEarned(static_cast<RewardAdEarnedRewardEventArgs&>(e).UserData);
    });
    GameManager::Event().Subscribe(CommonEventArgs::EventId, [this](Object*, GameEventArgs& e) {
        // The closed ad lets the game go on at once; the timer of GoOnWithin is for when this
        // event does not come.
        if (static_cast<CommonEventArgs&>(e).Type == CommonEventType::AdsCanvasDismiss)
            GoOn();
    });
    Device::Get().FocusChanged.Add({this, &AdsComponent::OnApplicationFocus});
}

void AdsComponent::EachFrame()
{
    constexpr int FramesBetweenLooks = 5;
    const Clock& clock = Clock::Get();
    if (adsManager)
        adsManager->Update(clock.Delta(), clock.UnscaledDelta());
    Tracker().TickWatchdog();
    // The desk learns of a change up to five frames late, which spares asking the units in each
    // frame.
    if (clock.FrameCount() % FramesBetweenLooks == 0)
        RewardedAdDesk::Get().SetReady(CheckRewardedAdIsLoaded());
}

// --- Starting

void AdsComponent::Init()
{
    if (!IsInitComplete())
        Start(WaitForRemoteConfig());
}

// Waits for the remote settings, but 10 seconds of game time at most, and then goes on with
// whatever values there are.
Routine AdsComponent::WaitForRemoteConfig()
{
    constexpr float Longest = 10;
    isIniting = true;
    for (float left = Longest; left > 0 && !GameManager::Firebase().IsFetchRemoteConfig(); left -= Clock::Get().Delta())
        co_await NextFrame();
    // Has to come before the call below, which returns at once while isIniting is set. Until then
    // requests from outside are dropped, as this one follows anyway.
    isIniting = false;
    RequestAds();
}

bool AdsComponent::IsInitComplete() const
{
    return adsManager && adsManager->IsInitComplete();
}

void AdsComponent::RequestAds()
{
    constexpr float Pause = 4; // the game has enough to do when it starts
    if (isIniting)
        return;
    // Just the first request sets the time, as RecordShowInterstitialFail counts its grace from
    // there; 0 stands for not yet set.
    if (recordInitTime == 0)
        recordInitTime = Clock::Get().RealTime();
    Start(DelayTime(Pause));
}

// Each call begins another of these, and every step bears to be done again.
Routine AdsComponent::DelayTime(float delayTime)
{
    // With a pause of 4 the manager is made after 4 seconds, initialised after 8 and asked for ads
    // after 12, so that the work does not fall into one moment.
    co_await Seconds(delayTime);
    InitAdsManager();
    co_await Seconds(delayTime);
    if (adsManager)
        adsManager->Init();
    co_await Seconds(delayTime);
    if (adsManager)
        adsManager->RequestAds();
}

// Makes the manager once; later rounds of DelayTime return at the first line. Where none could be
// made the pointer stays null, and the next round tries again.
void AdsComponent::InitAdsManager()
{
    if (adsManager)
        return;
    if (!AdsCommon::IsAdsUseAdmob()) {
        adsManager = MakeMixManager();
        return;
    }
    if (RemoteConfig::Bool("AdChase_CloudX_Stage3_Enable", true))
        StartCloudX();
    // On a device that is too weak adsManager stays null, which is why it is checked wherever it
    // is used first.
    if (!AdsCommon::IsDisableAdmobAdsByLowEndDevice())
        adsManager = std::make_unique<AdsManager_Admob>();
}

void AdsComponent::ReInitAds()
{
    if (adsManager)
        adsManager->ReInitAds();
}

// InitAdsManager leaves an existing manager alone, so this one also outlasts later calls of
// RequestAds.
void AdsComponent::KeepAtHand()
{
    adsManager = std::make_unique<AdsAtHand>();
}

// --- Behind the ad

// For so long at most, or until the reward is there. Another ad covers the game anew.
void AdsComponent::Cover(float seconds)
{
    GameManager::UI().ShowUIForm<AdsCanvasPanel>();
    StayCovered(seconds);
}

void AdsComponent::StayCovered(float seconds)
{
    // There is one timer for the overlay. The old one has to go first, or the end of an earlier ad
    // would uncover the game in the middle of a later one.
    GameManager::Task().RemoveDelayTriggerTask(untilUncovered);
    untilUncovered = GameManager::Task().AddDelayTriggerTask(seconds, WhileAlive(this, [this] {
                                                                 // While a reward is awaited the timer does nothing,
                                                                 // and RewardEarned takes the overlay away instead.
                                                                 if (!isRewardOnItsWay)
                                                                     Uncover();
                                                             }));
}

// --- Coming back to the game

void AdsComponent::OnApplicationFocus(bool hasFocus)
{
    constexpr float StillCounts = 2; // for those who ask where the player was
    if (!hasFocus)
        return;
    Later(StillCounts, [] { GameManager::CurState = ""; });
    if (next)
        GoOnWithin(UntilItGoesOn); // nobody may tell that the ad has closed
    ShowAppOpenAds();
}

void AdsComponent::ShowAppOpenAds()
{
    constexpr float UntilShown = 0.3f, UntilUncovered = 1.2f;
    if (!CheckAppOpenAdIsLoaded())
        return;
    Cover(UntilUncovered);
    // Once set, adsManager is replaced but not emptied, so the pointer found by the check above
    // still holds 0.3 seconds later.
    Later(UntilShown, WhileAlive(this, [this] { adsManager->ShowAppOpenAds(); }));
}

bool AdsComponent::CheckAppOpenAdIsLoaded() const
{
    return adsManager && adsManager->CheckAppOpenAdIsLoaded();
}

// --- Rewarded ads

bool AdsComponent::MayWatchToday() const
{
    constexpr long UsualLimit = 99;
    // With a limit of 99, a count of 98 still allows an ad and a count of 99 does not.
    return GameManager::PlayerData().TodayWatchRewardedAdTime() < RemoteConfig::Long("RV_Times_Total", UsualLimit);
}

bool AdsComponent::CheckRewardedAdIsLoaded() const
{
    return adsManager && MayWatchToday() && adsManager->CheckRewardedAdIsLoaded();
}

// Asks the manager for its price without asking first whether an ad is loaded. A player who has
// reached today's limit gets -1, as if there were no ad.
double AdsComponent::GetRewardedAdEcpmUsd() const
{
    return adsManager && MayWatchToday() ? adsManager->GetRewardedAdEcpmUsd() : -1;
}

// True means that the show is planned, not that it took place. If it fails half a second later,
// RewardedAdIsDue tells the desk through NotShown.
bool AdsComponent::ShowRewardedAd(const std::string& rewardType)
{
    constexpr float UntilUncovered = 1.5f;
    if (!CheckRewardedAdIsLoaded())
        return false;
    Cover(UntilUncovered);
    // The type is copied into the task, since the caller's string may be gone by the time it runs.
    Later(UntilTheAd, WhileAlive(this, [this, rewardType] { RewardedAdIsDue(rewardType); }));
    return true;
}

// Second half of ShowRewardedAd. It ends either in NotShown or with isRewardOnItsWay set, which
// keeps the overlay up until RewardEarned.
void AdsComponent::RewardedAdIsDue(const std::string& rewardType)
{
    // Begins as false, so anything but a clear yes from the manager counts as not shown.
    bool isShown = false;
    AnviloUtility::InvokeSafely([&] {
        isShown = adsManager && adsManager->CheckRewardedAdIsLoaded() && adsManager->ShowRewardedAd(rewardType);
    });
    if (!isShown) {
        Uncover();
        return RewardedAdDesk::Get().NotShown(rewardType);
    }
    isRewardOnItsWay = true;
    // Its unit tells of its end, unless it was let go meanwhile. Behind the ad the game's time stands still.
    constexpr float Patience = 10;
    // Goes through the same event as a real reward, so RewardEarned remains the one place that
    // ends the wait. The task holds the type and not this component.
    patience = GameManager::Task().AddDelayTriggerTask(Patience, [rewardType] {
        GameManager::Event().Fire(nullptr, RewardAdEarnedRewardEventArgs::Create(true, Value(rewardType)));
    });
    GameManager::PlayerData().CountRewardedAd();
    Analytics::Record("Reward_Ads_Show");
    AnalyticsMilestoneTracker::RecordRewardOpportunityShown();
    GameManager::Event().FireNow(this, CommonEventArgs::Create(CommonEventType::RewardAdsShownEvent));
}

void AdsComponent::RewardEarned(const Value& tag)
{
    isRewardOnItsWay = false;
    // The reward has come, so the timer must not fire a second event for the same ad.
    GameManager::Task().RemoveDelayTriggerTask(patience);
    Uncover();
    // An event without a tag still ends the wait and uncovers the game, but the desk hears
    // nothing, as there is no type to tell it.
    if (tag)
        RewardedAdDesk::Get().Earned(tag.As<std::string>());
}

// --- Interstitials

bool AdsComponent::CheckInterstitialAdIsLoaded() const
{
    return adsManager && adsManager->CheckInterstitialAdIsLoaded();
}

double AdsComponent::GetInterstitialAdEcpmUsd() const
{
    return adsManager && !IsRemovePopupAds() ? adsManager->GetInterstitialAdEcpmUsd() : -1;
}

// Asked twice for each interstitial, before the overlay and when the ad is due; the step name
// keeps the two apart in the records.
AdShowReadyResult AdsComponent::CheckReady(const AdShowAttemptRef& attempt, const char* step)
{
    const auto ready =
        AdShowGateEvaluator::EvaluateReady(adsManager != nullptr, CheckInterstitialAdIsLoaded(), IsOffline());
    Record(attempt, {.step = step, .result = ready.Result(), .reason = ready.Reason});
    return ready;
}

// Plans an interstitial and what follows it. The cover comes now and the ad after 0.5 seconds. If
// the ad does not come, finishAction runs after 1 second; if it is shown, InterstitialIsDue allows
// 3 seconds more, which makes 3.5 at the latest unless the focus changes.
void AdsComponent::ShowInterstitialAd(Action finishAction)
{
    // A manager of another kind gives null here, and the attempt is then marked as one without
    // chase.
    const auto* manager = dynamic_cast<const AdsManagerBase*>(adsManager.get());
    const auto attempt = AdShowAttemptContext::Create(GameManager::PlayerData().NowLevel(),
                                                      manager && manager->IsInterstitialAdChaseEnabled(),
                                                      AdDiagnosticClock::NowMs(), "int");
    Record(attempt, {.step = "attempt_started", .result = "true"});
    // The gate is recorded but stops nothing here; the ready check below is what decides.
    const AdShowGateResult gate = RecordShowInterstitialFail();
    Record(attempt, {.step = "gate_evaluated", .result = gate.Result(), .reason = gate.Reason});
    if (const AdShowReadyResult ready = CheckReady(attempt, "ready_check_1"); !ready.Passed) {
        EndAttempt(attempt, "not_ready", ready.Reason);
        AnviloUtility::InvokeSafely(finishAction);
        return;
    }
    // An action still waiting from an earlier interstitial runs now, before next is overwritten.
    // This has to come before Cover too, because GoOn may take the overlay away.
    GoOn(); // nobody is forgotten
    Cover(UntilItGoesOn);
    // The 500 is UntilTheAd in milliseconds; the two have to be changed together.
    Record(attempt, {.step = "delay_started", .result = "true", .extras = {{"planned_delay_ms", 500}}});
    Later(UntilTheAd, WhileAlive(this, [this, attempt] { InterstitialIsDue(attempt); }));
    next = std::move(finishAction);
    GoOnWithin(UntilItGoesOn);
}

void AdsComponent::GoOnWithin(float seconds)
{
    // Overlay and waiting action get the same new term, so the game is not uncovered long before
    // it goes on.
    StayCovered(seconds);
    GameManager::Task().RemoveDelayTriggerTask(untilNext);
    untilNext = GameManager::Task().AddDelayTriggerTask(seconds, WhileAlive(this, [this] { GoOn(); }));
}

// When the ad has closed, or does not come.
void AdsComponent::GoOn()
{
    GameManager::Task().RemoveDelayTriggerTask(untilNext);
    // During a rewarded ad the overlay is left to RewardEarned, though the waiting action still
    // runs.
    if (next && !isRewardOnItsWay)
        Uncover(); // it may only be coming now
    // next is emptied before the action runs. The action may ask for another interstitial, which
    // then sets a next of its own and does not run this one again.
    AnviloUtility::InvokeSafely(std::exchange(next, nullptr));
}

void AdsComponent::InterstitialIsDue(const AdShowAttemptRef& attempt)
{
    const int level = GameManager::PlayerData().NowLevel();
    if (level > AdsCommon::InterstitialNeedLevel() && !IsRemovePopupAds())
        Analytics::Record("should_show_Int", {{"Level", level}});
    // An early return needs no GoOn: the timer that ShowInterstitialAd set is still running and
    // lets the game go on half a second later.
    if (const AdShowReadyResult ready = CheckReady(attempt, "ready_check_2"); !ready.Passed)
        return EndAttempt(attempt, "not_ready", ready.Reason);
    if (!ShowInterstitial(attempt))
        return EndAttempt(attempt, "sync_show_failed", "sdk_rejected");
    constexpr float UntilItOpens = 3; // on a slow phone
    // If the ad has already closed, next is empty and there is nothing left to wait for.
    if (next)
        GoOnWithin(UntilItOpens);
    CountInterstitial();
}

bool AdsComponent::ShowInterstitial(const AdShowAttemptRef& attempt)
{
    auto* manager = dynamic_cast<AdsManagerBase*>(adsManager.get());
    // Only managers built on AdsManagerBase can carry the attempt through to their units; others
    // show the ad without it.
    return manager ? manager->ShowInterstitial(attempt) : adsManager->ShowInterstitial();
}

void AdsComponent::CountInterstitial()
{
    constexpr int First = 100, Last = 300, Each = 5;
    PlayerDataComponent& player = GameManager::PlayerData();
    Analytics::Record("Show_Interstitial");
    AnalyticsMilestoneTracker::RecordInterstitialOpportunityShown();
    player.SetShowRemoveAdsMenuWhenBackToMap(true);
    player.SetWatchInterstitialAdTimeToday(player.WatchInterstitialAdTimeToday() + 1);
    player.SetWatchInterstitialAdTime(player.WatchInterstitialAdTime() + 1);
    const int shown = player.AFShowInterstitial() + 1;
    player.SetAFShowInterstitial(shown);
    // The count already includes this ad. Events go out at 100, 105, 110 and so on up to 300,
    // which makes 41.
    if (shown >= First && shown <= Last && shown % Each == 0 && GameManager::HasAppsFlyer())
        GameManager::AppsFlyer().SendShowInterstitialEvent();
}

// Called for each attempt, not just for failures. It records a failure if the player was due an
// ad, starting up is no excuse any more and none is loaded; the gate's verdict is returned in
// either case.
AdShowGateResult AdsComponent::RecordShowInterstitialFail()
{
    const int level = GameManager::PlayerData().NowLevel(), needed = AdsCommon::InterstitialNeedLevel();
    const auto secondsSinceInit = static_cast<float>(Clock::Get().RealTime() - recordInitTime);
    if (level > needed && !IsRemovePopupAds() &&
        (IsInitComplete() || secondsSinceInit > AdShowGateEvaluator::InitGraceSeconds) &&
        !CheckInterstitialAdIsLoaded())
        for (const char* key : {"total", IsOffline() ? "NoNet" : "NoFill"})
            Analytics::Record("AdInterShowFail", {{"key", key}});
    return AdShowGateEvaluator::Evaluate(level, needed, IsRemovePopupAds(), IsInitComplete(), secondsSinceInit,
                                         adsManager != nullptr);
}

// --- What they are worth

double AdsComponent::GetLongTermAverageEcpmUsd(AdEcpmCategory category) const
{
    return AdsLongTermEcpm::GetAverageEcpmUsd(category);
}

double AdsComponent::GetHighValueThresholdEcpmUsd(AdEcpmCategory category) const
{
    return AdsLongTermEcpm::GetHighValueThresholdEcpmUsd(category);
}

bool AdsComponent::IsHighValue(AdEcpmCategory category, double adEcpm) const
{
    const double threshold = GetHighValueThresholdEcpmUsd(category);
    HighValueAdLog::DecisionIfChanged(category, adEcpm, threshold, threshold <= adEcpm);
    // A price equal to the threshold already counts as high.
    return threshold <= adEcpm;
}

bool AdsComponent::IsHighValueRewardedAdReady() const
{
    return IsHighValue(AdEcpmCategory::RewardedVideo, GetRewardedAdEcpmUsd());
}

bool AdsComponent::IsHighValueInterstitialAdReady() const
{
    return IsHighValue(AdEcpmCategory::Interstitial, GetInterstitialAdEcpmUsd());
}

// --- The banner

void AdsComponent::ShowBanner()
{
    // Kept without a manager as well, so IsBannerAdInHideStatus answers with what was last asked
    // for and not with what is on the screen.
    isBannerHidden = false;
    if (adsManager)
        adsManager->ShowBanner();
}

void AdsComponent::HideBanner()
{
    isBannerHidden = true;
    if (adsManager)
        adsManager->HideBanner();
}

void AdsComponent::DestroyBanner()
{
    if (adsManager)
        adsManager->DestroyBanner();
}

void AdsComponent::DestroyBannerAndReLoad()
{
    if (adsManager)
        adsManager->DestroyBannerAndReLoad();
}

int AdsComponent::BannerAdsHeight() const
{
    return adsManager ? adsManager->GetBannerAdsHeight() : 0;
}

// Null without a manager, so callers have to bear a missing list and not just an empty one.
AdsIdList AdsComponent::GetNativeBannerHybridFallbackStandardBannerIds() const
{
    return adsManager ? adsManager->GetNativeBannerHybridFallbackStandardBannerIds() : nullptr;
}

// --- The player

bool AdsComponent::IsRemovePopupAds() const
{
    return GameManager::PlayerData().IsRemoveAds();
}

void AdsComponent::SetIsRemovePopupAds(bool is)
{
    // Saved before the manager hears of it, because AdsManagerBase reads the player's data and not
    // this argument when it decides on popups.
    GameManager::PlayerData().SetIsRemoveAds(is);
    if (adsManager)
        adsManager->SetIsRemovePopupAds(is);
}

void AdsComponent::SetChildDirectedTreatment(bool open)
{
    if (adsManager)
        adsManager->SetChildDirectedTreatment(open);
}
