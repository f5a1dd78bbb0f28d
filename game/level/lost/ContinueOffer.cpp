/*
 * Decides whether an ad may be offered, takes the coin price, records the player's choices and
 * sends the event that lets play go on. A form calls Pay, or waits for the ad's reward, and then
 * calls GoOn, which does not itself check that either has happened. Calendar challenges have
 * analytics events of their own, so several methods ask about them first.
 */
#include "game/level/lost/ContinueOffer.h"

#include "game/ads/RewardedAd.h"
#include "game/data/PlayerDataComponent.h"
#include "game/flow/ProcedureUtil.h"
#include "game/framework/Analytics.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/events/EventComponent.h"
#include "game/level/screen/LevelExit.h"
#include "game/level/screen/PlinketPanel.h"
#include "game/ui/GameUIComponent.h"

namespace {

Analytics::Parameters Level()
{
    return {{"Level", GameManager::PlayerData().NowLevel()}};
}

Analytics::Parameters Puzzle()
{
    return {{"LevelNum", PlinketPanelData::CalendarChallengeLevel()}};
}

} // namespace

bool ContinueOffer::IsAdOffered() const
{
    // By default one continue by ad uses up the offer. With the setting off, only a ready ad and
    // the daily limit count: at the default of 99, the offer stands after 98 ads and ends after
    // 99.
    const bool isUsedUp = data.isHaveAdsContinue && RemoteConfig::Bool("If_Only_Once_Show_Ads_Continue_Btn", true);
    return !isUsedUp && RewardedAd::IsReady() &&
           GameManager::PlayerData().TodayWatchContinueAdTime() < RemoteConfig::Long("RV_Times_Continue", 99);
}

bool ContinueOffer::HasShuffle()
{
    // The setting is worded the other way round: true takes the shuffle away, so the default keeps
    // it.
    return !RemoteConfig::Bool("Level_Continue_RV_Remove3Only", false);
}

void ContinueOffer::RecordClick() const
{
    const PlinketPanel* level = PlinketPanel::Current();
    // The surplus is read from the running board, so there must be one.
    if (level && !ProcedureUtil::IsPlayingCalendarChallenge()) {
        Analytics::Parameters parameters = Level();
        parameters.emplace_back("Surplus", level->Run().SurplusNum());
        Analytics::Record("Level_Continue", parameters);
    }
    if (IsRobotAwake())
        Analytics::Record("Win10_LevelRestart");
}

void ContinueOffer::RecordAdClick() const
{
    if (ProcedureUtil::IsPlayingCalendarChallenge())
        Analytics::Record("DailyChallenge_Watch_AD_More_Time", Puzzle());
    else
        Analytics::Record("Level_AD_Continue", Level());
}

void ContinueOffer::RecordLavaDungeon()
{
    if (LevelExit::IsLavaDungeonOpen() && !ProcedureUtil::IsPlayingCalendarChallenge())
        Analytics::Record("LavaQuest_Challenge_Continue");
}

bool ContinueOffer::Pay() const
{
    const bool isPuzzle = ProcedureUtil::IsPlayingCalendarChallenge();
    // UseItem's answer decides. On false only the shortage is recorded; on true the price is spent
    // and the caller must go on to GoOn.
    if (!GameManager::PlayerData().UseItem(TotalItemData::Coin, data.needCoin)) {
        Analytics::Record("Coin_Not_Enough", {{"EntranceID", isPuzzle ? 7 : 1},
                                              {"Source", "BuyContinue"},
                                              {"Level", GameManager::PlayerData().NowLevel()}});
        return false;
    }
    if (isPuzzle)
        Analytics::Record("DailyChallenge_Spend_Coin_More_Time",
                          {{"LevelNum", PlinketPanelData::CalendarChallengeLevel()}, {"CoinNum", data.needCoin}});
    else
        Analytics::Record("Level_Buy_Continue", Level());
    return true;
}

void ContinueOffer::GoOn(CommonEventType how, UIForm& form) const
{
    // Runs for coins as well as for ads, whatever its name says, and before the form is hidden.
    if (data.watchAdsAction)
        data.watchAdsAction();
    // Counted with the reward and not with the click, so an ad that was never shown does not use
    // up the daily limit in IsAdOffered.
    if (how == CommonEventType::WatchAdsToAddThreeBack) {
        GameManager::PlayerData().CountContinueAd();
        Analytics::Record("Level_AD_Continue_Sucess", Level());
    }
    GameManager::UI().HideUIForm(&form);
    // The hidden form is still the sender here, so it must stay valid until the event has been
    // fired.
    GameManager::Event().Fire(&form, CommonEventArgs::Create(how));
}
