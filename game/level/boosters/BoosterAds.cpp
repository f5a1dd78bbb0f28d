/*
 * Decides when a booster is offered for an advertisement, and carries the offer through. Resolve
 * gives the state that a button shows; Ask plays the advertisement and leads to Earned, which
 * books the reward and opens the panel for using it. The count for this level lives here and goes
 * back into Resolve, so buttons are refreshed after each change. Apart from that, a menu may be
 * put before the start of a level that was lost.
 */
#include "game/level/boosters/BoosterAds.h"

#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcessComponent.h"
#include "game/framework/Analytics.h"
#include "game/framework/DataNodeComponent.h"
#include "game/framework/RemoteConfig.h"
#include "game/level/boosters/BoosterBar.h"
#include "game/level/boosters/BoosterUse.h"
#include "game/level/boosters/ExtraSlot.h"
#include "game/level/boosters/PropAdRewardPanel.h"
#include "game/level/start/SupportPackOffer.h"
#include "game/ui/GameUIComponent.h"
#include "game/ui/ShowThen.h"

LEVEL_PART(42, BoosterAds)

void BoosterAds::OnInit()
{
    constexpr float TilesStillFall = 1.2f;
    RewardedAd::Watch({this, &BoosterAds::RewardAdLoadCompleteEvent});
    // OnStart may have come first; GameStartEarlyProcess acts only on the first call.
    After(TilesStillFall, [this] { GameStartEarlyProcess(); });
}

void BoosterAds::OnRelease()
{
    RewardedAd::Unwatch({this, &BoosterAds::RewardAdLoadCompleteEvent});
}

// The argument is not read: the state is asked for anew, so this also serves as a plain refresh
// after a reward or a failed request.
void BoosterAds::RewardAdLoadCompleteEvent(bool)
{
    Get<BoosterBar>().RefreshSkillItemState();
    Get<ExtraSlot>().ShowAddOneStep();
}

PropAdState BoosterAds::Resolve(const TotalItemData& type, PropAdState shownBefore) const
{
    const PlayerDataComponent& player = GameManager::PlayerData();
    const PropAdState state = PropAdStateResolver::Resolve(
        player.GetItemNum(type), BuildAdContextAllowed(), player.GetTotalPropAdTimes(),
        static_cast<int>(RemoteConfig::Long("RV_Times_Props", 5)), curLevelPropAdTimes,
        static_cast<int>(RemoteConfig::Long("RV_Times_Props_Per_Level", 1)), RewardedAd::IsReady());
    // Counted only when the button turns to the offer. Without shownBefore each refresh would
    // count it again.
    if (state == PropAdState::Ad && shownBefore != PropAdState::Ad)
        Analytics::Record("Ads_For_Props_Show");
    return state;
}

// Nobody is offered one who has just begun, be it the game or the level.
bool BoosterAds::BuildAdContextAllowed() const
{
    constexpr int LastLevelWithout = 21;
    // In whole numbers: with a TotalNum of 45 the limit is 315 / 10 = 31, so 31 passes and 32 does
    // not. Level 22 is the first that can pass.
    return Data().LevelNum > LastLevelWithout && Run().SurplusNum() <= Run().TotalNum() * 7 / 10 &&
           !IsCleanerBotActive();
}

void BoosterAds::Ask(const TotalItemData& type)
{
    if (RewardedAd::IsReady())
        Analytics::Record("Ads_For_Props", {{"Level", GameManager::PlayerData().NowLevel()}});
    // Any type but the plus must have its button in the bar, since the result of Find is used
    // unchecked.
    DelayButton& button =
        type == TotalItemData::Prop_AddOneStep ? *panel.AddOneTile_Btn : Get<BoosterBar>().Find(type)->GuideButton();
    RewardedAd::Ask("LevelPropButtonAd:" + std::to_string(type.ID), WhileAlive(this, [this, type] { Earned(type); }),
                    WhileAlive(this, [this, &button] {
                        RewardAdLoadCompleteEvent(false);
                        button.WaitUntilSeen(); // who taps again for the ad would pay the price that stands there now
                    }));
}

void BoosterAds::Earned(const TotalItemData& type)
{
    GameManager::PlayerData().RecordPropAdTotal();
    GameManager::PlayerData().AddItemNum(type, 1); // however long it takes to be shown
    // Raised before the refresh in goOn, so that Resolve already counts this one against the limit
    // of the level.
    ++curLevelPropAdTimes;
    Analytics::Record("Ads_For_Props_Watch");
    const Action use = WhileAlive(this, [this, type] {
        if (type == TotalItemData::Prop_AddOneStep)
            Get<ExtraSlot>().UseAddOneStepByAdReward();
        else
            Get<BoosterUse>().UsePropByAdReward(type);
    });
    panel.LockInput(); // who sees nothing yet taps again, and would be shown another ad
    const Action goOn = WhileAlive(this, [this, type] {
        panel.UnlockInput();
        Get<BoosterBar>().ShowSkillItm(type); // it may be kept for later
        RewardAdLoadCompleteEvent(false);
    });
    // goOn is handed over twice, with the shown form and as the last argument, so that either way
    // lifts the lock on input.
    GameManager::UI().ShowUIForm<PropAdRewardPanel>(
        {.Type = type, .OnUse = use}, [goOn](UIForm&) { goOn(); }, goOn);
}

// Before another try at a level that was just lost.
void BoosterAds::GameStartEarlyProcess()
{
    // Reached from the timer and from OnStart; a second registration would bring the menu twice.
    if (std::exchange(isMenuRegistered, true))
        return;
    PlinketPanel::RegisterShowThenEndProcess(
        this, ProcessType::GameStart_ShowSkillPropAdsMenu, 100,
        [this](const Action& end) { IsMenuDue() ? ShowThen("SkillPropAdsMenu", end) : end(); });
    // A chain that is already playing is not started again.
    if (!GameManager::Process().IsPlaying())
        GameManager::Process().ExecuteProcess();
}

bool BoosterAds::IsMenuDue() const
{
    constexpr int FirstLevel = 15;
    // A calendar challenge has its own answer to whether it was lost; other levels go by the
    // stored count. FailLevel must match too, so a loss on another level brings no menu.
    const bool isLostBefore =
        Data().IsCalendarChallenge ? IsLostChallenge() : GameManager::DataNode().GetData("FailCount", 0) > 0;
    return GameManager::PlayerData().NowLevel() >= FirstLevel && isLostBefore &&
           GameManager::DataNode().GetData("FailLevel", 0) == Data().LevelNum && RewardedAd::IsReady() &&
           !Get<SupportPackOffer>().IsDue(); // one offer at a time
}
