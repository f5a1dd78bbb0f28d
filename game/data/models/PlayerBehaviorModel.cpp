/*
 * Keeps daily and lasting facts about the player and decides when to ask for a rating. The Record
 * methods note unlocked backgrounds and wins, the two IsShowRatePanel methods turn these into a
 * prompt, and both depend on IsShowRate and share the counter raised by CountRatePrompt. Part of
 * the record also travels through the cloud, where ReadServiceData adjusts what belongs to a
 * single day.
 */
#include "game/data/models/PlayerBehaviorModel.h"

#include "game/data/cloud/FirebaseServiceUtil.h"
#include "game/data/models/LevelModel.h"
#include "game/framework/Log.h"
#include "game/framework/RemoteConfig.h"
#include "game/resources/NetworkUtil.h"

MODEL(26, PlayerBehaviorModel)

namespace {

constexpr int FirstLevelThatCountsForRatings = 10;

} // namespace

void PlayerBehaviorModel::Refresh()
{
    if (Data.IsRefreshData())
        SaveToLocal();
}

void PlayerBehaviorModel::ClampRecordDateByDayOnClockRollback()
{
    const int today = PlayerBehaviorModelData::Today();
    // Only a recorded day that lies ahead of today is pulled back; an equal or earlier one is left
    // alone.
    if (today >= Data.RecordDateByDay)
        return;
    Log::Warning("PlayerBehavior clamp RecordDateByDay on clock rollback: {0} -> {1}", Data.RecordDateByDay, today);
    Store(Data.RecordDateByDay, today);
}

bool PlayerBehaviorModel::IsShowRate() const
{
    return LevelModel::Instance().Data.Level >= RemoteConfig::Long("ShowRateLevel", 10) &&
           !Data.RateData.IfHaveEffectiveRate && IsShowRateByInternet() && IsCanOpenRateCountByVersion();
}

bool PlayerBehaviorModel::IsShowRateByInternet() const
{
    return NetworkUtil::IsNetwork();
}

bool PlayerBehaviorModel::IsCanOpenRateCountByVersion() const
{
    // With the default of 1, a prompt is allowed at count 0 and refused at 1, so a prompt for one
    // reason also blocks the other.
    return Data.RateData.RecordOpenRateCount < RemoteConfig::Long("Can_Open_Rate_MaxCount_ByVersion", 1);
}

void PlayerBehaviorModel::CountRatePrompt()
{
    ++Data.RateData.RecordOpenRateCount;
    ++Data.RateData.TodayOpenRateCount;
    SaveToLocal();
}

bool PlayerBehaviorModel::IsShowRatePanelByBg(bool isSave)
{
    if (!Data.RateData.IsUnlockBG || !IsShowRate() || !RemoteConfig::Bool("If_Open_Rate_ByUnlockTheme", true))
        return false;
    // With isSave false this is a mere question. With true the reason is used up, and it must be
    // cleared before CountRatePrompt, which saves the record.
    if (isSave) {
        Data.RateData.IsUnlockBG = false;
        CountRatePrompt();
    }
    return true;
}

bool PlayerBehaviorModel::IsShowRatePanelByTodayFiveWin(bool isSave)
{
    constexpr int Wins = 5;
    // The fifth win opens the way, and the flag keeps the same reason from prompting again while
    // it is set.
    if (Data.RateData.IsHaveOpenRateByFiveCount || Data.RateData.RecordWinByDaliy < Wins || !IsShowRate() ||
        !RemoteConfig::Bool("If_Open_Rate_ByFiveWin", true))
        return false;
    if (isSave) {
        Data.RateData.IsHaveOpenRateByFiveCount = true;
        CountRatePrompt();
    }
    return true;
}

void PlayerBehaviorModel::RecordUnlockBg(int nowLevel)
{
    // An unlock at level 9 is ignored, one at level 10 is noted.
    if (nowLevel >= FirstLevelThatCountsForRatings)
        Store(Data.RateData.IsUnlockBG, true);
}

void PlayerBehaviorModel::RecordWinByDaliy_Rate(int nowLevel)
{
    if (nowLevel >= FirstLevelThatCountsForRatings)
        Add(Data.RateData.RecordWinByDaliy);
}

void PlayerBehaviorModel::RecordShowDaliyGiftByToday()
{
    Data.DaliyGiftData.IsShowDaliyGiftBtn = false;
    Store(Data.DaliyGiftData.IsLockDaliyGift, true);
}

bool PlayerBehaviorModel::IsLockDaliyGift()
{
    // Asking also sets the lock, so code that only wants to look should read the field.
    return !Set(Data.DaliyGiftData.IsLockDaliyGift, true);
}

bool PlayerBehaviorModel::IsSkillUnlock(TotalItemType type) const
{
    const auto found = Data.SkillLockData.IsSkillUnlocks.find(type);
    return found != Data.SkillLockData.IsSkillUnlocks.end() && found->second;
}

void PlayerBehaviorModel::RecordSkillUnlock(std::span<const TotalItemType> types)
{
    bool hasChanged = false;
    // Skills without an entry are skipped, not added. The exchange tells whether one was still
    // locked, so a list of known, unlocked skills causes no save.
    for (TotalItemType type : types)
        if (auto found = Data.SkillLockData.IsSkillUnlocks.find(type);
            found != Data.SkillLockData.IsSkillUnlocks.end() && !std::exchange(found->second, true))
            hasChanged = true;
    if (hasChanged)
        SaveToLocal();
}

int PlayerBehaviorModel::GetTodayPackShowTimes(const std::string& name) const
{
    const auto found = Data.ActivityPackData.TodayPackShowTimesDict.find(name);
    return found == Data.ActivityPackData.TodayPackShowTimesDict.end() ? 0 : found->second;
}

CloudFields PlayerBehaviorModel::FieldsInCloud(PlayerBehaviorModelData& record)
{
    return {CLOUD(record.TurntableData, TurntableCoinSpinGuaranteeLevel),
            CLOUD(record.TurntableData, TurntableCoinSpinCumulativeNumber),
            CLOUD(record.TurntableData, IsFirstFreeByDaliy), CLOUD(record.DaliyGiftData, IsShowDaliyGiftBtn)};
}

// Free spins and gifts are of a day, and the other phone may have had its last one yesterday.
Action PlayerBehaviorModel::ReadServiceData(const CloudMap& document)
{
    const bool isOfToday = FirebaseServiceUtil::TimeOf(document).ToUtc().Date() == DateTime::UtcNow().Date();
    // The base class reads inside the capture, so it runs now and can throw before anything is
    // changed; only applying waits for the returned action.
    return [this, isOfToday, apply = BaseModelService::ReadServiceData(document)] {
        // Has to run first, or the values from the document would overwrite the two flags set
        // below.
        apply();
        if (!isOfToday)
            Data.TurntableData.IsFirstFreeByDaliy = Data.DaliyGiftData.IsShowDaliyGiftBtn = true;
    };
}
