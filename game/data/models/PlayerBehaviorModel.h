/*
 * Gives the rest of the game named questions and notes about one saved record, Data, so that
 * callers seldom handle its fields. Most setters hand a field and its new value to the inherited
 * Store, counters go through Add, which ends in Store as well, and the getters read the same
 * fields back. Flags and counts that hold for a day or a version are set back by the data structs
 * and not here, so a value can change without a setter being called. The inline setters check no
 * limit: a caller asks first, acts, and then records.
 */
#pragma once

#include "game/data/models/BaseModel.h"
#include "game/data/models/PlayerBehaviorModelData.h"

#include <span>

// Counters and flags of what the player has seen and done, and when to ask for a rating. Features mostly come here
// through the player data.
class PlayerBehaviorModel : public BaseModelService<PlayerBehaviorModel, PlayerBehaviorModelData> {
public:
    void Refresh();
    void ClampRecordDateByDayOnClockRollback();

    // --- Asking for a rating. With isSave the prompt is about to be shown, and counts.
    bool IsShowRate() const;
    bool IsShowRateByInternet() const;
    bool IsCanOpenRateCountByVersion() const;
    bool IsShowRatePanelByBg(bool isSave);
    bool IsShowRatePanelByTodayFiveWin(bool isSave);
    // Answers no for whatever level is passed, so this way never leads to a prompt.
    bool IsShowRatePanelByLevel(int, bool) const { return false; }
    // Lasts until the version of the app changes; a new day leaves it set.
    void RecordEffectiveDisplay() { Store(Data.RateData.IfHaveEffectiveRate, true); }
    void RecordUnlockBg(int nowLevel);
    void RecordWinByDaliy_Rate(int nowLevel);

    // --- Levels
    void RecordTodayWinCount() { ++Data.LevelData.TodayWinCount; }
    void RecordGameToMapCount() { Add(Data.LevelData.GameToMapCountByDay); }
    void RecordWinLastGame(bool is) { Store(Data.LevelData.WinLastGame, is); }
    // False after each start of the game until a win is recorded, because the field is not among
    // the saved ones.
    bool GetIfWinLastGame() const { return Data.LevelData.WinLastGame; }

    // --- Guides
    void RecordHelpFirstGuide() { Store(Data.GuideData.HasShownHelpFirstGuide, true); }
    bool HasShownHelpFirstGuide() const { return Data.GuideData.HasShownHelpFirstGuide; }
    void RecordHelpSecondGuide() { Store(Data.GuideData.HasShownHelpSecondGuide, true); }
    bool HasShownHelpSecondGuide() const { return Data.GuideData.HasShownHelpSecondGuide; }
    void RecordEarnMoreStarGuide() { Store(Data.GuideData.HasShownEarnMoreStarGuide, true); }
    bool HasShownEarnMoreStarGuide() const { return Data.GuideData.HasShownEarnMoreStarGuide; }
    void RecordDailyWatchAdsGuide() { Store(Data.GuideData.HasShownDailyWatchAdsGuide, true); }
    bool HasShownDailyWatchAdsGuide() const { return Data.GuideData.HasShownDailyWatchAdsGuide; }
    void RecordGamePlayGuide() { Store(Data.GuideData.HasShownGamePlayGuide, true); }

    // --- Advertisements
    void RecordWatchAdsDoubleByToday() { Store(Data.AdsData.IsWatchAdsDouble, false); }
    bool IsWatchAdsDoubleByToday() const { return Data.AdsData.IsWatchAdsDouble; }
    // Counts down from 5: after the fifth call 0 is left and IsCanDaliyWatchAds answers no.
    // Nothing stops the count at 0, so ask that first.
    void RecordDaliyWatchAdsByToday() { Add(Data.AdsData.WatchDaliyAdsCountByDay, -1); }
    bool IsCanDaliyWatchAds() const { return Data.AdsData.WatchDaliyAdsCountByDay > 0; }
    void RecordIsShowWatchAdsPanel(bool is) { Store(Data.AdsData.IsShowWatchAdsPanel, is); }
    bool IsShowWatchAdsPanel() const { return Data.AdsData.IsShowWatchAdsPanel; }
    void RecordTodayEverShowedNoAdsPanel(bool is) { Store(Data.AdsData.TodayEverShowedNoAdsPanel, is); }
    // Takes the new total, not a step: after a third advertisement pass 3. The rewarded counters
    // below add 1 themselves.
    void RecordWatchInterstitialAdTimeToday(int times) { Store(Data.AdsData.WatchInterstitialAdTimeToday, times); }
    void RecordWatchInterstitialAdTime(int times) { Store(Data.AdsData.WatchInterstitialAdTime, times); }
    void RecordEverShowedNoAdsPanel(bool is) { Store(Data.AdsData.LifeTimeEverShowedNoAdsPanel, is); }
    void RecordShowRewardedAds() { Add(Data.AdsData.TodayWatchRewardedAdTime); }
    void RecordShowPropsRewardedAds() { Add(Data.AdsData.TodayWatchPropsAdTime); }
    void RecordShowContinueRewardedAds() { Add(Data.AdsData.TodayWatchContinueAdTime); }
    void RecordPropAdTotal() { Add(Data.AdsData.TodayPropAdTotalTimes); }
    int GetTotalPropAdTimes() const { return Data.AdsData.TodayPropAdTotalTimes; }
    int PopRemoveAdsCount() const { return Data.PopLimitDayData.PopRemoveAdsCount; }
    // Replaces the count, so a caller who wants one more reads PopRemoveAdsCount and passes the
    // sum. A new day sets it back to 0.
    void SetPopRemoveAdsCount(int count) { Store(Data.PopLimitDayData.PopRemoveAdsCount, count); }

    // --- The daily gift and boosters
    void RecordShowDaliyGiftByToday();
    bool IsShowDaliyGiftByToday() const { return Data.DaliyGiftData.IsShowDaliyGiftBtn; }
    bool IsLockDaliyGift(); // false the first time ever, true from then on
    bool IsSkillUnlock(TotalItemType type) const;
    void RecordSkillUnlock(std::span<const TotalItemType> types);

    // --- The league, the calendar challenge
    void RecordHasShownPersonRankEntranceBtn(bool is) { Store(Data.PersonRankBehaviourData.HasShownEntranceBtn, is); }
    bool HasShownPersonRankEntranceBtn() const { return Data.PersonRankBehaviourData.HasShownEntranceBtn; }
    // Falls back to false with the new day, while the flag of the entrance button above stays as
    // it was stored.
    void RecordHasShownTodayWelcomeMenu(bool is) { Store(Data.PersonRankBehaviourData.HasShownTodayWelcomeMenu, is); }
    bool HasShownTodayWelcomeMenu() const { return Data.PersonRankBehaviourData.HasShownTodayWelcomeMenu; }
    void RecordHasUsedTodayFreeChance(bool is) { Store(Data.CommonBehaviorData.HasUsedTodayFreeChance, is); }
    bool HasUsedTodayFreeChance() const { return Data.CommonBehaviorData.HasUsedTodayFreeChance; }
    void RecordHasShownCalendarChallengeGuide(bool is)
    {
        Store(Data.CommonBehaviorData.HasShownCalendarChallengeGuide, is);
    }
    bool HasShownCalendarChallengeGuide() const { return Data.CommonBehaviorData.HasShownCalendarChallengeGuide; }
    // Unlike the free chance and the first level of the day, the calendar guides are not set back
    // by a new day: once stored as shown, they stay so until someone stores false.
    void RecordHasShownCalendarSwitchGuide(bool is) { Store(Data.CommonBehaviorData.HasShownCalendarSwitchGuide, is); }
    bool HasShownCalendarSwitchGuide() const { return Data.CommonBehaviorData.HasShownCalendarSwitchGuide; }
    void RecordDailyFirstStartLevel(bool is) { Store(Data.CommonBehaviorData.DailyFirstStartLevel, is); }
    bool DailyFirstStartLevel() const { return Data.CommonBehaviorData.DailyFirstStartLevel; }

    // --- Packs, and what the change of pictures has shown
    void RecordTodayActivityPackShowTimes(int times) { Store(Data.ActivityPackData.TodayActivityPackShowTimes, times); }
    int GetTodayActivityPackShowTimes() const { return Data.ActivityPackData.TodayActivityPackShowTimes; }
    void RecordTodayPackShowTimes(const std::string& name, int times) // saved with the next change
    {
        // The name gets an entry if it has none, and an older number is replaced, not added to.
        // The new day empties the whole map.
        Data.ActivityPackData.TodayPackShowTimesDict[name] = times;
    }
    int GetTodayPackShowTimes(const std::string& name) const;
    void RecordEverBoughtSpecialOfferPack(bool is) { Store(Data.ActivityPackData.everBoughtSpecialOfferPack, is); }
    bool GetEverBoughtSpecialOfferPack() const { return Data.ActivityPackData.everBoughtSpecialOfferPack; }
    // In spite of its name this lasts for one version of the app: a new one clears it together
    // with the flag of the first tile item. The bought flag above is kept.
    void RecordEverFocusedOnEventBGItemInChangeImagePanel(bool is)
    {
        Store(Data.ActivityPackData.everFocusedOnEventBGItemInChangeImagePanel, is);
    }
    bool GetEverFocusedOnEventBGItemInChangeImagePanel() const
    {
        return Data.ActivityPackData.everFocusedOnEventBGItemInChangeImagePanel;
    }
    void RecordEverFocusedOnFirstTileItemInChangeImagePanel(bool is)
    {
        Store(Data.ActivityPackData.everFocusedOnFirstTileItemInChangeImagePanel, is);
    }
    bool GetEverFocusedOnFirstTileItemInChangeImagePanel() const
    {
        return Data.ActivityPackData.everFocusedOnFirstTileItemInChangeImagePanel;
    }

    // --- Events
    void SetIsFirstShowEveryday(bool is) { Store(Data.ClimbBeanstalkDayData.isFirstShowEveryday, is); }
    bool GetIsFirstShowEveryday() const { return Data.ClimbBeanstalkDayData.isFirstShowEveryday; }
    void SetIsFirstShowEveryday_ChristmasST(bool is) { Store(Data.ChristmasSmallTownDayData.isFirstShowEveryday, is); }
    bool GetIsFirstShowEveryday_ChristmasST() const { return Data.ChristmasSmallTownDayData.isFirstShowEveryday; }
    // A wait never reaches into the next day, since the day change puts this time back to the
    // earliest one there is.
    void SetHammerNextAdsReadyTime(DateTime time)
    {
        Store(Data.ChristmasSmallTownDayData.hammerNextAdsReadyTime, time);
    }
    DateTime GetHammerNextAdsReadyTime() const { return Data.ChristmasSmallTownDayData.hammerNextAdsReadyTime; }

    // Hands out the record itself, so changes take effect at once but ask for no save. Call
    // SaveAnalyticsMilestoneData after a group of changes.
    AnalyticsMilestoneData& GetAnalyticsMilestoneData() { return Data.AnalyticsMilestoneData; }
    void SaveAnalyticsMilestoneData() { SaveToLocal(); }

    Action ReadServiceData(const CloudMap& document) override; // what was free on another day is free again

protected:
    CloudFields FieldsInCloud(PlayerBehaviorModelData& record) override;

private:
    // The counter must be a field of Data, passed by reference: the sum is worked out first and
    // then stored into that same field. A negative num counts down, and there is no limit at
    // either end.
    void Add(int& counter, int num = 1) { Store(counter, counter + num); }
    void CountRatePrompt();

    // Names no fields, because what is to be kept lies in Data, and its structs list their own.
    FIELDS(PlayerBehaviorModel, void)
};
