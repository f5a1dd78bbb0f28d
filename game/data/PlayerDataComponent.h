/*
 * Gives the rest of the game one interface to the player's saved models. Most methods are a single
 * line: reads take a field from a model's Data, and writes call the model's own setter. Those that
 * also fire events, involve objectives or need DecorationModel are defined in the source file. The
 * private accessors at the end return the shared singletons, so a change made here is seen by
 * whoever uses the model directly. The component's own two fields serve only the new-day check,
 * which BeginDays switches on.
 */
#pragma once

#include "engine/core/Delegate.h"
#include "engine/core/Registry.h"
#include "game/data/models/AdsModel.h"
#include "game/data/models/BGModel.h"
#include "game/data/models/CommonModel.h"
#include "game/data/models/DateModel.h"
#include "game/data/models/EvaluationModel.h"
#include "game/data/models/ItemModel.h"
#include "game/data/models/LevelModel.h"
#include "game/data/models/NotificationModel.h"
#include "game/data/models/PlayerBehaviorModel.h"
#include "game/data/models/PlayerLoginModel.h"
#include "game/data/models/StoryModel.h"
#include "game/framework/GameFrameworkComponent.h"

#include <array>
#include <span>

// Declared without its values, so this header need not include the objectives. A scoped enum has
// int beneath it unless told otherwise, which is enough to name it in the signature of BuyPicture.
enum class ObjectiveType;

// GameManager::PlayerData(): what the player owns, has reached and has chosen. It keeps nothing itself: everything lies
// in a saved model, and this is the common way there. It also sees to it that each new day begins.
class PlayerDataComponent : public GameFrameworkComponent {
public:
    // --- Its life
    void Init();
    // Call it only after loading. Until then EachFrame leaves the date alone, and nothing here
    // lowers the flag again.
    void BeginDays() { hasBegun = true; } // everything that a new day touches is loaded
    // Refers to a field of this component, so it must not be kept longer than the component lives.
    const Action& UpdateDayEvent();
    // Runs the whole new day on each call without looking at the date. Whether a day has turned is
    // for the caller to know, as DateModel does when it gets UpdateDayEvent.
    void NewDayEvent();
    // Events that begin something anew each day of the player add themselves:
    //
    //     REGISTER(PlayerDataComponent::NewDays, 10, MergeModel, [] { … })
    static inline Registry<Action> NewDays;
    void RefreshPlayerBehavior() { Behavior().Refresh(); }

    // --- Items
    int GetItemNum(const TotalItemData& type) const { return Items().GetItemTotalNum(type.Type()); }
    int GetCurItemNum(const TotalItemData& type) const { return Items().GetItem(type.Type()); } // without what waits
    // Counts what still waits to be handed over too, so it can be more than GetCurItemNum gives
    // for coins.
    int CoinNum() const { return GetItemNum(TotalItemData::Coin); }
    int StarNum() const { return GetItemNum(TotalItemData::Star); }
    // Takes no amount, so it cannot tell whether a price is covered. For that, go by the result of
    // UseItem.
    bool CheckNum(const TotalItemData& type) const { return Items().CheckNum(type.Type()); }
    // No event is fired from here, whereas UseItem announces what it takes.
    void AddItemNum(const TotalItemData& type, int num) { Items().AddItem(type.Type(), num, true); }
    void AddAdditionalItem(const TotalItemData& type, int num) { Items().AddAdditionalItem(type.Type(), num, true); }
    // isPlayCoinAudio matters for coins alone, and only if num is above 0. When it returns false,
    // no sound is played and no item event is fired.
    bool UseItem(const TotalItemData& type, int num, bool isPlayCoinAudio = true); // false: there are not enough
    void SyncAllItemData() { Items().SyncAllItemData(); }
    void SyncItemData(const TotalItemData& type, int num) { Items().SyncItemData(type.Type(), num); }
    void RecordPlayerItemDataByLevel() { Items().RecordItemByFirebase(); }

    // --- Levels
    int NowLevel() const { return Levels().Data.Level; }
    // PlayerSettings::NowLevel reads the same field each time it is asked, so the new level shows
    // there at once.
    void SetNowLevel(int level) { Levels().SetLevelNum(level); }
    int RealLevel(int levelNum = 0) const { return Levels().RealLevel(levelNum); }
    int MaxLevel() const { return LevelModel::MaxLevel; }
    int EachChapterLevelNum() const { return LevelModel::EachChapterLevelNum; }
    // Changes a static value of LevelModel that all chapter numbers depend on. It must not be 0,
    // because CurChapter divides by it.
    void SetEachChapterLevelNum(int num) { LevelModel::EachChapterLevelNum = num; }
    // Rounds up, so that a chapter's last level still belongs to it. With 20 levels to a chapter,
    // level 20 gives 39 / 20 = 1 and level 21 gives 40 / 20 = 2.
    int CurChapter() const { return (NowLevel() + EachChapterLevelNum() - 1) / EachChapterLevelNum(); }
    int MaxChapter() const { return LevelModel::MaxChapter(); }
    void RecordFirstLevelSuccess(int levelNum) { Levels().RecordFirstLevelSuccess(levelNum); }
    bool IsFirstLevelSuccess(int levelNum) const { return Levels().IsFirstLevelSuccess(levelNum); }
    bool WinLastGame() const { return Behavior().GetIfWinLastGame(); }
    void SetWinLastGame(bool is) { Behavior().RecordWinLastGame(is); }
    void RecordPlayerLevelWinBehavior() { Behavior().RecordTodayWinCount(); }

    // --- Settings and profile
    bool NewPlayer() const { return Common().Data.NewPlayer; }
    void SetNewPlayer(bool is) { Common().SetNewPlayer(is); }
    bool HasOpenDebug() const { return Common().Data.HasOpenDebug; }
    void SetHasOpenDebug(bool is) { Common().SetOpenDebug(is); }
    // This flag, the ones for audio and shake, and the language are also answered through
    // PlayerSettings, from the same fields of CommonModel.
    bool MusicMuted() const { return Common().Data.IsMusicMuted; }
    void SetMusicMuted(bool is) { Common().SetMusicMuted(is); }
    bool AudioMuted() const { return Common().Data.IsAudioMuted; }
    void SetAudioMuted(bool is) { Common().SetAudioMuted(is); }
    bool ShakeMuted() const { return Common().Data.IsShakeMuted; }
    void SetShakeMuted(bool is) { Common().SetShakeMuted(is); }
    bool HintMuted() const { return Common().Data.IsHintMuted; }
    void SetHintMuted(bool is) { Common().SetHintMuted(is); }
    bool KidMode() const { return Common().Data.IsKidMode; }
    void SetKidMode(bool is) { Common().SetKidMuted(is); }
    int Music() const { return Common().Data.Music; }
    void SetMusic(int index) { Common().SetMusicIndex(index); }
    // The 0 is part of the text, so index 3 gives "Casual Game Music 03", while 10 would give
    // "010" at the end.
    std::string BGMusicName() const { return "Casual Game Music 0" + std::to_string(Music()); }
    const std::string& Language() const { return Common().Data.Language; }
    void SetLanguage(const std::string& code) { Common().SetLanguage(code); }
    // Not const, because the first reading may store a name. The reference leads into the model,
    // so copy the text if it has to outlast a change of name.
    const std::string& PlayerName(); // made up until there is one
    // Does not mark the name as chosen. After a name the player typed, call SetRecordSetPlayerName
    // too, or the next login puts the account's name in its place.
    void SetPlayerName(const std::string& name) { Common().SetPlayerName(name); }
    bool RecordSetPlayerName() const { return Common().Data.IsSetPlayerName; }
    void SetRecordSetPlayerName() { Common().RecordPlayerNameInput(); }
    int HeadPortrait(); // drawn by chance until one is chosen
    // The index already in use is ignored: nothing is written and no event is fired.
    void SetHeadPortrait(int index);
    bool IsShowSettingRedPoint() const { return Common().Data.IsShowSettingRedPoint; }
    void SetIsShowSettingRedPoint(bool is) { Common().SetIsShowSettingRedPoint(is); }
    bool IsShowHeadPortraitRedPoint() const { return Common().Data.IsShowHeadPortraitRedPoint; }
    void SetIsShowHeadPortraitRedPoint(bool is) { Common().SetIsShowHeadPortraitRedPoint(is); }
    bool IsShowChangeImageRedPoint() const { return Common().Data.IsShowChangeImageRedPoint; }
    // Fires BGStateChange on every call, even if the value stays the same. The toggle's red point
    // below has no such event here.
    void SetIsShowChangeImageRedPoint(bool is);
    bool IsShowChangeImageToggleRedPoint() const { return Common().Data.IsShowChangeImageToggleRedPoint; }
    void SetIsShowChangeImageToggleRedPoint(bool is) { Common().SetIsShowChangeImageToggleRedPoint(is); }

    // --- Offers
    bool IsZeroBuyRank() const { return Common().Data.IsZeroBuyRank; }
    void SetIsZeroBuyRank(bool is) { Common().SetIsZeroBuyRank(is); }
    const std::string& OnePlusOneGiftType() const { return Common().Data.OnePlusOneGiftType; }
    void SetOnePlusOneGiftType(const std::string& type) { Common().SetOnePlusOneGiftType(type); }
    const std::string& OnePlusTwoGiftType() const { return Common().Data.OnePlusTwoGiftType; }
    void SetOnePlusTwoGiftType(const std::string& type) { Common().SetOnePlusTwoGiftType(type); }
    bool OnlyOnceGift() const { return Common().Data.OnlyOnceGift; }
    void SetOnlyOnceGift(bool is) { Common().SetOnlyOnceGift(is); }
    int CircularThreeGiftLevel() const { return Common().Data.CircularThreeGiftLevel; }
    void SetCircularThreeGiftLevel(int level) { Common().SetCircularThreeGiftLevel(level); }
    bool BuySuperSaverPack() const { return Common().Data.BuySuperSaverPack; }
    void SetBuySuperSaverPack(bool is) { Common().SetBuySuperSaverPack(is); }
    bool ShowSuperSaverPack() const { return Common().Data.ShowSuperSaverPack; }
    void SetShowSuperSaverPack(bool is) { Common().ShowSuperSaverPack(is); }
    bool BuySupportPack() const { return Common().Data.BuySupportPack; }
    void SetBuySupportPack(bool is) { Common().BuySupportPack(is); }

    bool IsRemoveAds() const { return AdsModel::Instance().Data.IsRemoveAds; }
    void SetIsRemoveAds(bool is) { AdsModel::Instance().SetRemoveAds(is); }
    bool IsUseMytarget() const { return AdsModel::Instance().Data.IsUseMytarget; }
    void SetIsUseMytarget(bool is) { AdsModel::Instance().SetUseMytarget(is); }
    bool IsHaveOpenStoreReviewByIOS() const { return EvaluationModel::Instance().Data.IsHaveOpenStoreReviewByIOS; }
    void SetIsHaveOpenStoreReviewByIOS(bool is);
    bool NotificationForbidden() const { return NotificationModel::Instance().Data.IsNotificationForbidden; }
    void SetNotificationForbidden(bool is) { NotificationModel::Instance().SetNotificationMuted(is); }

    // --- The account
    const std::string& UserID() const { return Login().UserID(); }
    void SetUserID(const std::string& id) { Login().SetUserID(id); }
    const std::string& UserName() const { return Login().Data.UserName; }
    void SetUserName(const std::string& name) { Login().SetUserName(name); }
    LoginType LoginSdkName() const { return Login().Data.LoginSdkNameType; }
    void SetLoginSdkName(LoginType type);
    // Sets the same mark as a typed name does, so it takes effect once.
    void SetPlayerNameByLogin(const std::string& displayName); // unless the player has chosen a name
    void RecordSaveDataTime() { Login().RecordSaveDataTime(); }
    // Returned by value, since the text may be made on the spot when nothing has been saved yet.
    std::string GetLastSaveDataTime() const;
    bool IsShowLoginGuide() const { return Login().Data.IsHaveShowLoginGuide; }
    void SetIsShowLoginGuide(bool is);
    bool IsHaveShowSaveDataGuide() const { return Login().Data.IsHaveShowSaveDataGuide; }
    void SetIsHaveShowSaveDataGuide(bool is);
    // Not a plain question: it lowers a counter and saves it. Ask once for each occasion that
    // should count, and keep the result if it is needed twice.
    bool IsCanShowGuideByLevel(); // after some levels; each question counts

    // --- Backgrounds and tile skins
    int BGImageIndex() const;
    // Tells its listeners even if the id is unchanged, whereas SetTileImageIndex fires only if the
    // model reports a change.
    void SetBGImageIndex(int id);
    int TileImageIndex() const { return Pictures().GetTileId(); }
    void SetTileImageIndex(int id);
    bool IsOwnTileID(int id) const { return Pictures().IsOwnTileID(id); }
    bool IsOwnBGID(int id) const { return Pictures().IsOwnBGID(id); }
    bool IsOwnBGID(std::span<const int> ids) const { return Pictures().IsOwnBGID(ids); }
    // Buy through this method, not through BGModel directly, or the objectives for scenes are not
    // told that something new is owned.
    void BuyBGID(int id);
    void BuyTileID(int id);
    bool IsShowBGRedPoint() const { return Pictures().Data.IsShowBGRedPoint; }
    bool IsShowBGRedPointById(int id) const;
    // Also raises the general red point, IsShowChangeImageRedPoint, which has a setter of its own.
    void RecordShowBGRedPoint(int id);
    void RemoveShowBGRedPoint(int id) { Pictures().RemoveBGIDRedPoint(id); }
    void RemoveShowBGRedPoint() { Pictures().RemoveBGRedPointStatus(); }
    bool IsClickChangeBGBtn() const { return Behavior().Data.GuideData.IsHasClickChangeBGBtn; }
    void SetIsClickChangeBGBtn(bool is);
    bool IsHasShowChangeBgGuide() const { return Behavior().Data.GuideData.IsHasShowChangeBGGuide; }
    void SetIsHasShowChangeBgGuide(bool is);

    // --- Home and its story
    std::vector<std::string> GetNeedDownNameList(bool isContainNext, int addIndex) const;
    std::vector<std::string> GetNeedDownloadByMenu() const;
    int GetHighestFinishedDecorationAreaID() const;
    int GetMinCommingSoonAreaID() const;
    int DecorationAreaID() const;
    int OperatingAreaFinishDecorationCount() const;
    bool CheckTargetAreaIsComplete(int areaID) const;
    bool GetTargetAreaGetReward(int areaID) const;
    // Holds for the running game and is not written to the save by its setter.
    bool inAreaCompleteAnim() const;
    void SetInAreaCompleteAnim(bool is);
    // A story is known by chapter and build schedule together, so IsHaveShowStory has to be asked
    // with the same pair.
    void RecordShowStoryData(int chapterId, int buildSchedule)
    {
        StoryModel::Instance().RecordShowStoryData(chapterId, buildSchedule);
    }
    bool IsHaveShowStory(int chapterId, int buildSchedule) const
    {
        return StoryModel::Instance().IsHaveShowStory(chapterId, buildSchedule);
    }
    DateTime FirstDateTime() const { return DateModel::Instance().Data.FirstLoginDate; }

    // --- Asking for a rating
    bool IsShowRateByLevel(int level, bool isSave) const { return Behavior().IsShowRatePanelByLevel(level, isSave); }
    bool IsShowRateByWinCount(bool isSave) { return Behavior().IsShowRatePanelByTodayFiveWin(isSave); }
    bool IsShowRateByUnlockBG(bool isSave) { return Behavior().IsShowRatePanelByBg(isSave); }
    bool IsEffectiveDisplayRate() const { return Behavior().Data.RateData.IfHaveEffectiveRate; }
    void RecordEffectiveRate() { Behavior().RecordEffectiveDisplay(); }
    void RecordUnlockBG(int nowLevel) { Behavior().RecordUnlockBg(nowLevel); }
    void RecordPlayerLevelWinByDaliy_Rate(int nowLevel) { Behavior().RecordWinByDaliy_Rate(nowLevel); }

    // --- Returns to the map
    void RecordGameToMapCountByDay() { Behavior().RecordGameToMapCount(); }
    int GetGameToMapCountByDay() const { return Behavior().Data.LevelData.GameToMapCountByDay; }
    // True at a count of exactly 1. Call RecordGameToMapCountByDay before asking: at 0 the answer
    // is still false, and from the second return on it is false again.
    bool IsFirstGameToMapByDay() const { return GetGameToMapCountByDay() == 1; }

    // --- Advertisements
    bool IsWatchAdsDoubleByToday() const { return Behavior().IsWatchAdsDoubleByToday(); }
    void RecordWatchAdsDoubleByToday() { Behavior().RecordWatchAdsDoubleByToday(); }
    int DaliyWatchAdsCountByToday() const { return Behavior().Data.AdsData.WatchDaliyAdsCountByDay; }
    void RecordDaliyWatchAdsByToday() { Behavior().RecordDaliyWatchAdsByToday(); }
    bool IsCanDaliyWatchAds() const { return Behavior().IsCanDaliyWatchAds(); }
    bool IsShowWatchAdsPanel() const { return Behavior().IsShowWatchAdsPanel(); }
    // Always passes false, so the panel can be switched off from here but not on again.
    void RecordIsShowWatchAdsPanel() { Behavior().RecordIsShowWatchAdsPanel(false); }
    bool TodayEverShowedNoAdsPanel() const { return Behavior().Data.AdsData.TodayEverShowedNoAdsPanel; }
    void SetTodayEverShowedNoAdsPanel(bool is) { Behavior().RecordTodayEverShowedNoAdsPanel(is); }
    bool LifeTimeEverShowedNoAdsPanel() const { return Behavior().Data.AdsData.LifeTimeEverShowedNoAdsPanel; }
    void SetLifeTimeEverShowedNoAdsPanel(bool is) { Behavior().RecordEverShowedNoAdsPanel(is); }
    int WatchInterstitialAdTimeToday() const { return Behavior().Data.AdsData.WatchInterstitialAdTimeToday; }
    // Takes the new total, not a step. To count one more, read the value and write it back raised
    // by one: 4 becomes 5. CountRewardedAd and the other Count methods need no number.
    void SetWatchInterstitialAdTimeToday(int times) { Behavior().RecordWatchInterstitialAdTimeToday(times); }
    int WatchInterstitialAdTime() const { return Behavior().Data.AdsData.WatchInterstitialAdTime; }
    void SetWatchInterstitialAdTime(int times) { Behavior().RecordWatchInterstitialAdTime(times); }
    bool ShowRemoveAdsMenuWhenBackToMap() const { return Behavior().Data.AdsData.ShowRemoveAdsMenuWhenBackToMap; }
    // Writes the field directly and does not call SaveToLocal, so the value lasts beyond this run
    // only if a later save of the behavior model takes it along.
    void SetShowRemoveAdsMenuWhenBackToMap(bool is) { Behavior().Data.AdsData.ShowRemoveAdsMenuWhenBackToMap = is; }
    int TodayWatchRewardedAdTime() const { return Behavior().Data.AdsData.TodayWatchRewardedAdTime; }
    void CountRewardedAd() { Behavior().RecordShowRewardedAds(); }
    int TodayWatchPropsAdTime() const { return Behavior().Data.AdsData.TodayWatchPropsAdTime; }
    void CountPropsAd() { Behavior().RecordShowPropsRewardedAds(); }
    int TodayWatchContinueAdTime() const { return Behavior().Data.AdsData.TodayWatchContinueAdTime; }
    void CountContinueAd() { Behavior().RecordShowContinueRewardedAds(); }
    int GetTotalPropAdTimes() const { return Behavior().GetTotalPropAdTimes(); }
    void RecordPropAdTotal() { Behavior().RecordPropAdTotal(); }
    int PopRemoveAdsCount() const { return Behavior().PopRemoveAdsCount(); }
    void SetPopRemoveAdsCount(int count) { Behavior().SetPopRemoveAdsCount(count); }

    // --- The daily gift
    bool IsShowDaliyGiftByToday() const { return Behavior().IsShowDaliyGiftByToday(); }
    void RecordShowDaliyGiftByToday() { Behavior().RecordShowDaliyGiftByToday(); }
    bool IsLockDaliyGift() { return Behavior().IsLockDaliyGift(); }
    // True as long as the guide is still to come: RecordShowDaliyWatchAdsGuide sets it to false
    // and saves.
    bool IsShowDaliyWatchAdsGuide() const { return Behavior().Data.DaliyWatchAdsData.IsShowWatchAdsGuide; }
    void RecordShowDaliyWatchAdsGuide();

    // --- Boosters, packs and pictures
    bool IsSkillUnlock(const TotalItemData& type) const { return Behavior().IsSkillUnlock(type.Type()); }
    // The model takes several types at once, so the single one is wrapped in an array. That
    // temporary lives until the call returns, and no longer.
    void RecordSkillUnlock(const TotalItemData& type) { Behavior().RecordSkillUnlock(std::array{type.Type()}); }
    int GetTodayActivityPackShowTimes() const { return Behavior().GetTodayActivityPackShowTimes(); }
    void RecordTodayActivityPackShowTimes(int times) { Behavior().RecordTodayActivityPackShowTimes(times); }
    int GetTodayPackShowTimes(const std::string& name) const { return Behavior().GetTodayPackShowTimes(name); }
    // n is the total to store under this name, not a step. Read and write with the same name, or
    // the count will not be found again.
    void RecordTodayPackShowTimes(const std::string& name, int n) { Behavior().RecordTodayPackShowTimes(name, n); }
    bool GetEverBoughtSpecialOfferPack() const { return Behavior().GetEverBoughtSpecialOfferPack(); }
    void RecordEverBoughtSpecialOfferPack(bool is) { Behavior().RecordEverBoughtSpecialOfferPack(is); }
    bool GetEverFocusedOnEventBGItemInChangeImagePanel() const
    {
        return Behavior().GetEverFocusedOnEventBGItemInChangeImagePanel();
    }
    void RecordEverFocusedOnEventBGItemInChangeImagePanel(bool is)
    {
        Behavior().RecordEverFocusedOnEventBGItemInChangeImagePanel(is);
    }
    bool GetEverFocusedOnFirstTileItemInChangeImagePanel() const
    {
        return Behavior().GetEverFocusedOnFirstTileItemInChangeImagePanel();
    }
    void RecordEverFocusedOnFirstTileItemInChangeImagePanel(bool is)
    {
        Behavior().RecordEverFocusedOnFirstTileItemInChangeImagePanel(is);
    }

    // --- Events
    bool IsFirstShowEveryday() const { return Behavior().GetIsFirstShowEveryday(); }
    void SetIsFirstShowEveryday(bool is) { Behavior().SetIsFirstShowEveryday(is); }
    bool IsFirstShwoEvertday_ChristmasST() const { return Behavior().GetIsFirstShowEveryday_ChristmasST(); }
    DateTime HammerNextAdsReadyTime() const { return Behavior().GetHammerNextAdsReadyTime(); }
    void SetHammerNextAdsReadyTime(DateTime time) { Behavior().SetHammerNextAdsReadyTime(time); }

    // --- Milestones for attribution
    int AFPassLevel() const { return PlayerPrefsPro::GetInt("AF_PassLevel"); }
    void SetAFPassLevel(int count) { PlayerPrefsPro::SetInt("AF_PassLevel", count); }
    int AFShowInterstitial() const { return PlayerPrefsPro::GetInt("AF_ShowInterstitial"); }
    // Replaces the stored number, so the caller does the counting.
    void SetAFShowInterstitial(int count) { PlayerPrefsPro::SetInt("AF_ShowInterstitial", count); }

protected:
    void EachFrame() override;

private:
    // Returns the singleton without const, which is why const methods above can call setters on
    // it. The accessors below work the same way.
    static CommonModel& Common() { return CommonModel::Instance(); }
    static ItemModel& Items() { return ItemModel::Instance(); }
    static LevelModel& Levels() { return LevelModel::Instance(); }
    static BGModel& Pictures() { return BGModel::Instance(); }
    static PlayerLoginModel& Login() { return PlayerLoginModel::Instance(); }
    static PlayerBehaviorModel& Behavior() { return PlayerBehaviorModel::Instance(); }
    // Only declared here. The body is in the source file, so it can be used there alone, where
    // BuyBGID and BuyTileID are. Purchase is run once, between the two looks at the objectives.
    template <class Purchase> void BuyPicture(std::initializer_list<::ObjectiveType> types, Purchase purchase);

    // Empty until UpdateDayEvent is first called, which fills it with a call to NewDayEvent on
    // this component.
    Action newDayEvent;
    // Starts as false, so frames that pass during loading cannot begin a new day on data that is
    // not there yet.
    bool hasBegun = false;

    // Neither of the two fields is listed: both start afresh with each component.
    FIELDS(PlayerDataComponent, GameFrameworkComponent)
};
