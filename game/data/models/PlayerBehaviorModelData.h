/*
 * Holds the saved record of what the player has seen and done as plain structs, nearly all of them
 * parts derived from PlayerDataBase. PlayerBehaviorModelData owns them by value and is such a part
 * itself: its two refresh overrides pass the call on to its members. IsRefreshData decides which
 * refresh is due, so it has to run before the counts of the day are relied on. A part that
 * overrides neither refresh keeps its values over days and versions. A field outlasts a restart
 * only if the FIELDS list of its struct names it.
 */
#pragma once

#include "engine/core/DateTime.h"
#include "game/data/models/PlayerDataBase.h"
#include "game/framework/TotalItemData.h"

#include <map>
#include <string>
#include <vector>

// What the player has seen and done, in small parts. Most of it counts for a day, some for a version of the app; each
// part says itself what begins anew.

struct PlayerLevelData : PlayerDataBase {
    int TodayWinCount = 0;
    int GameToMapCountByDay = 0;
    int EasyDealsByDay = 0;   // the first level of a day is an easy one
    bool WinLastGame = false; // not saved

    // An update in the middle of a day clears the wins alone: with TodayWinCount 3 and
    // GameToMapCountByDay 2, the record goes on with 0 and 2.
    void IsRefreshDataByVersion() override { TodayWinCount = 0; }
    // WinLastGame is left alone, as it tells of the last game and not of a day.
    void IsRefreshDataByNewDay() override { TodayWinCount = GameToMapCountByDay = EasyDealsByDay = 0; }

    FIELDS(PlayerLevelData, void, TodayWinCount, GameToMapCountByDay, EasyDealsByDay)
};

struct PlayerRateData : PlayerDataBase {
    // Neither refresh empties this list, so it outlives days and versions.
    std::vector<int> OpenRateLevels;
    int RecordOpenRateCount = 0;      // prompts in this version
    bool IfHaveEffectiveRate = false; // no more prompts in this version
    bool IsHaveOpenRateByFiveCount = false;
    int RecordWinByDaliy = 0;
    int TodayOpenRateCount = 0;
    bool IsUnlockBG = false; // not saved

    // TodayOpenRateCount is not touched, so an update brings no fresh count for the same day.
    void IsRefreshDataByVersion() override
    {
        RecordOpenRateCount = RecordWinByDaliy = 0;
        IfHaveEffectiveRate = IsHaveOpenRateByFiveCount = IsUnlockBG = false;
    }
    // The count of prompts in this version and IfHaveEffectiveRate stay: after 2 prompts yesterday
    // RecordOpenRateCount is still 2, while TodayOpenRateCount begins at 0.
    void IsRefreshDataByNewDay() override
    {
        RecordWinByDaliy = TodayOpenRateCount = 0;
        IsHaveOpenRateByFiveCount = IsUnlockBG = false;
    }

    FIELDS(PlayerRateData, void, OpenRateLevels, RecordOpenRateCount, IfHaveEffectiveRate, IsHaveOpenRateByFiveCount,
           RecordWinByDaliy, TodayOpenRateCount)
};

// Without a refresh of its own, a guide that was shown stays shown after an update too.
struct PlayerGuideData : PlayerDataBase {
    bool HasShownGamePlayGuide = false;
    bool HasShownHelpFirstGuide = false;
    bool HasShownHelpSecondGuide = false;
    bool HasShownObjectiveGuide = false;
    bool HasShownEarnMoreStarGuide = false;
    bool HasShownDailyWatchAdsGuide = false;
    bool IsHasClickChangeBGBtn = false;
    bool IsHasShowChangeBGGuide = false;

    FIELDS(PlayerGuideData, void, HasShownGamePlayGuide, HasShownHelpFirstGuide, HasShownHelpSecondGuide,
           HasShownObjectiveGuide, HasShownEarnMoreStarGuide, HasShownDailyWatchAdsGuide, IsHasClickChangeBGBtn,
           IsHasShowChangeBGGuide)
};

struct PlayerAdsData : PlayerDataBase {
    bool IsWatchAdsDouble = true;    // still to be had today
    int WatchDaliyAdsCountByDay = 5; // left today
    int WatchInterstitialAdTimeToday = 0;
    bool TodayEverShowedNoAdsPanel = false;
    // Runs on over the days, unlike WatchInterstitialAdTimeToday.
    int WatchInterstitialAdTime = 0;
    bool IsShowWatchAdsPanel = true;
    bool LifeTimeEverShowedNoAdsPanel = false;
    int TodayWatchRewardedAdTime = 0;
    int TodayWatchPropsAdTime = 0;
    int TodayWatchContinueAdTime = 0;
    bool ShowRemoveAdsMenuWhenBackToMap = false; // not saved
    int TodayPropAdTotalTimes = 0;

    int GetTotalPropAdTimes() const { return TodayPropAdTotalTimes; }
    // Changes the number in memory only. The method of the same name in PlayerBehaviorModel goes
    // through Store.
    void RecordPropAdTotal() { ++TodayPropAdTotalTimes; }
    void IsRefreshDataByNewDay() override
    {
        IsWatchAdsDouble = true;
        // The same 5 as the starting value above: change both together, or the first day differs
        // from the later ones. What is left over is not carried on, so 2 left become 5 and not 7.
        WatchDaliyAdsCountByDay = 5;
        TodayEverShowedNoAdsPanel = false;
        WatchInterstitialAdTimeToday = TodayWatchRewardedAdTime = TodayWatchPropsAdTime = 0;
        TodayWatchContinueAdTime = TodayPropAdTotalTimes = 0;
    }

    FIELDS(PlayerAdsData, void, IsWatchAdsDouble, WatchDaliyAdsCountByDay, WatchInterstitialAdTimeToday,
           TodayEverShowedNoAdsPanel, WatchInterstitialAdTime, IsShowWatchAdsPanel, LifeTimeEverShowedNoAdsPanel,
           TodayWatchRewardedAdTime, TodayWatchPropsAdTime, TodayWatchContinueAdTime, TodayPropAdTotalTimes)
};

struct PlayerDaliyGiftData : PlayerDataBase {
    // Not set back by the new day, because the model tells the first time ever by it.
    bool IsLockDaliyGift = false;
    bool IsAutoShowDaliyGift = true;
    bool IsShowDaliyGiftBtn = true;

    // Both are true again each morning, whatever was stored the day before.
    void IsRefreshDataByNewDay() override { IsAutoShowDaliyGift = IsShowDaliyGiftBtn = true; }

    FIELDS(PlayerDaliyGiftData, void, IsLockDaliyGift, IsAutoShowDaliyGift, IsShowDaliyGiftBtn)
};

struct PersonRankBehaviourData : PlayerDataBase {
    bool HasShownEntranceBtn = false;
    bool HasShownTodayWelcomeMenu = false;

    void IsRefreshDataByNewDay() override { HasShownTodayWelcomeMenu = false; }

    FIELDS(PersonRankBehaviourData, void, HasShownEntranceBtn, HasShownTodayWelcomeMenu)
};

// The lucky wheel.
struct TurntableData : PlayerDataBase {
    int NormalTurntableCoinSpinTime = 0; // how often today
    int NormalTurntableAdsSpinTime = 0;
    int NormalTurntableFreeSpinTime = 0;
    int NormalTurntableDailySpinTime = 0;
    // This level and the number after it run on over the days, as does HasFirstAutoPopped. The new
    // day sets back only the counts of the day, the two times and the free spin.
    int TurntableCoinSpinGuaranteeLevel = 1;
    int TurntableCoinSpinCumulativeNumber = 0;
    DateTime TurntableNextAdsSpinReadyTime;
    DateTime TurntableShowWarningTime;
    bool IsFirstFreeByDaliy = true;
    int AutoPopTimesToday = 0;
    bool HasFirstAutoPopped = false;

    void IsRefreshDataByNewDay() override
    {
        NormalTurntableCoinSpinTime = NormalTurntableAdsSpinTime = NormalTurntableFreeSpinTime = 0;
        NormalTurntableDailySpinTime = AutoPopTimesToday = 0;
        // A moment long past, so a wait noted yesterday does not hold up the new day.
        TurntableNextAdsSpinReadyTime = TurntableShowWarningTime = DateTime(2000, 1, 1);
        IsFirstFreeByDaliy = true;
    }

    FIELDS(TurntableData, void, NormalTurntableCoinSpinTime, NormalTurntableAdsSpinTime, NormalTurntableFreeSpinTime,
           NormalTurntableDailySpinTime, TurntableCoinSpinGuaranteeLevel, TurntableCoinSpinCumulativeNumber,
           TurntableNextAdsSpinReadyTime, TurntableShowWarningTime, IsFirstFreeByDaliy, AutoPopTimesToday,
           HasFirstAutoPopped)
};

struct SkillLockData : PlayerDataBase {
    // Each of the five boosters starts with an entry, locked. One that is added to the game later
    // needs its own entry here, or a lookup that copes with a missing one.
    std::map<TotalItemType, bool> IsSkillUnlocks{{TotalItemType::Prop_Back, false},
                                                 {TotalItemType::Prop_Absorb, false},
                                                 {TotalItemType::Prop_Grab, false},
                                                 {TotalItemType::Prop_ChangePos, false},
                                                 {TotalItemType::Prop_AddOneStep, false}};

    FIELDS(SkillLockData, void, IsSkillUnlocks)
};

struct CommonBehaviorData : PlayerDataBase {
    bool HasUsedTodayFreeChance = false;
    bool HasShownCalendarChallengeGuide = false;
    bool HasShownCalendarSwitchGuide = false;
    bool DailyFirstStartLevel = false;
    bool IsFirstCoinNotEnough = true; // nothing has been too dear yet

    // The calendar guides and IsFirstCoinNotEnough are kept, since they hold for longer than a
    // day.
    void IsRefreshDataByNewDay() override { HasUsedTodayFreeChance = DailyFirstStartLevel = false; }

    FIELDS(CommonBehaviorData, void, HasUsedTodayFreeChance, HasShownCalendarChallengeGuide,
           HasShownCalendarSwitchGuide, DailyFirstStartLevel, IsFirstCoinNotEnough)
};

struct ActivityPackData : PlayerDataBase {
    int TodayActivityPackShowTimes = 0;
    bool everBoughtSpecialOfferPack = false;
    bool everFocusedOnEventBGItemInChangeImagePanel = false;
    bool everFocusedOnFirstTileItemInChangeImagePanel = false;
    // By the name of the pack. Only packs recorded since the last change of day have an entry.
    std::map<std::string, int> TodayPackShowTimesDict;

    // Only the two focus flags belong to a version. The purchase and the counts of the day survive
    // an update.
    void IsRefreshDataByVersion() override
    {
        everFocusedOnEventBGItemInChangeImagePanel = everFocusedOnFirstTileItemInChangeImagePanel = false;
    }
    void IsRefreshDataByNewDay() override
    {
        TodayActivityPackShowTimes = 0;
        TodayPackShowTimesDict.clear();
    }

    FIELDS(ActivityPackData, void, TodayActivityPackShowTimes, everBoughtSpecialOfferPack,
           everFocusedOnEventBGItemInChangeImagePanel, everFocusedOnFirstTileItemInChangeImagePanel,
           TodayPackShowTimesDict)
};

struct DaliyWatchAdsData : PlayerDataBase {
    bool IsShowWatchAdsGuide = true;

    FIELDS(DaliyWatchAdsData, void, IsShowWatchAdsGuide)
};

struct ClimbBeanstalkDayData : PlayerDataBase {
    // True as long as the first showing of the day is still to come.
    bool isFirstShowEveryday = true;

    void IsRefreshDataByNewDay() override { isFirstShowEveryday = true; }

    FIELDS(ClimbBeanstalkDayData, void, isFirstShowEveryday)
};

struct PopLimitDayData : PlayerDataBase {
    int PopRemoveAdsCount = 0;

    void IsRefreshDataByNewDay() override { PopRemoveAdsCount = 0; }

    FIELDS(PopLimitDayData, void, PopRemoveAdsCount)
};

struct ChristmasSmallTownDayData : PlayerDataBase {
    bool isFirstShowEveryday = true;
    DateTime hammerNextAdsReadyTime;

    void IsRefreshDataByNewDay() override
    {
        isFirstShowEveryday = true;
        // Serves the same end as the year 2000 in TurntableData: a time already past means that
        // there is nothing to wait for.
        hammerNextAdsReadyTime = DateTime::Min;
    }

    FIELDS(ChristmasSmallTownDayData, void, isFirstShowEveryday, hammerNextAdsReadyTime)
};

// How well the player does, for the difficulty of the next level.
struct DdaModelData : PlayerDataBase {
    // These three run on over days and versions, as no refresh is overridden here.
    int Score = 0;
    int WinCounter = 0;
    int DdaTier = 0;

    FIELDS(DdaModelData, void, Score, WinCounter, DdaTier)
};

// Which milestones were reported already. Whoever evaluates them looks after the days too.
struct AnalyticsMilestoneData {
    // Needed because this struct is no PlayerDataBase: Parts cannot hold it, and the change of day
    // in RecordDateByDay does not reach the daily counts below.
    std::string DailyDate;
    int DailyInterstitialShownCount = 0;
    int DailyRewardOpportunityShownCount = 0;
    bool DailyInterstitial10Reported = false;
    bool DailyRv10Reported = false;
    bool FirstDayLevel15StartReported = false;
    bool FirstDayDecorationChapter1CompleteReported = false;

    FIELDS(AnalyticsMilestoneData, void, DailyDate, DailyInterstitialShownCount, DailyRewardOpportunityShownCount,
           DailyInterstitial10Reported, DailyRv10Reported, FirstDayLevel15StartReported,
           FirstDayDecorationChapter1CompleteReported)
};

// Many members bear the name of their own type, so those types are written with a leading ::,
// without which the name would change its meaning inside the struct. A new part needs a member, a
// place in FIELDS and, if it ever begins anew, one in Parts.
struct PlayerBehaviorModelData : PlayerDataBase {
    std::string AppVersion;
    // The 0 of a new record lies before the present day, so the first check counts as a new day.
    // The second of January 2000 would be 1.
    int RecordDateByDay = 0; // days since 2000, by universal time
    PlayerLevelData LevelData;
    PlayerRateData RateData;
    PlayerGuideData GuideData;
    PlayerAdsData AdsData;
    PlayerDaliyGiftData DaliyGiftData;
    ::PersonRankBehaviourData PersonRankBehaviourData;
    ::TurntableData TurntableData;
    ::SkillLockData SkillLockData;
    ::CommonBehaviorData CommonBehaviorData;
    ::ActivityPackData ActivityPackData;
    ::DaliyWatchAdsData DaliyWatchAdsData;
    ::ClimbBeanstalkDayData ClimbBeanstalkDayData;
    ::PopLimitDayData PopLimitDayData;
    ::ChristmasSmallTownDayData ChristmasSmallTownDayData;
    // Not in Parts, so a refresh override added to DdaModelData would not be called until it is
    // listed there.
    DdaModelData DdaData;
    ::AnalyticsMilestoneData AnalyticsMilestoneData;

    static int Today();   // as RecordDateByDay counts
    // Also writes the present version and day into the record, so asking twice in a row answers
    // true at most the first time.
    bool IsRefreshData(); // whether anything changed
    void IsRefreshDataByVersion() override;
    void IsRefreshDataByNewDay() override;

    FIELDS(PlayerBehaviorModelData, void, AppVersion, RecordDateByDay, LevelData, RateData, GuideData, AdsData,
           DaliyGiftData, PersonRankBehaviourData, TurntableData, SkillLockData, CommonBehaviorData, ActivityPackData,
           DaliyWatchAdsData, ClimbBeanstalkDayData, PopLimitDayData, ChristmasSmallTownDayData, DdaData,
           AnalyticsMilestoneData)

private:
    std::vector<PlayerDataBase*> Parts();
};
