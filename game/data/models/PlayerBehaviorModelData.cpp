/*
 * Starts the record anew when the version of the app or the day has changed. IsRefreshData swaps
 * in the present version and day, compares them with the old ones, and sends the matching refresh
 * through the list that Parts gives.
 */
#include "game/data/models/PlayerBehaviorModelData.h"

#include "engine/device/Device.h"
#include "game/framework/Log.h"

std::vector<PlayerDataBase*> PlayerBehaviorModelData::Parts()
{
    // Gathered anew on each call, so the pointers fit this very object even after the record was
    // copied. A part missing here is not refreshed.
    return {&LevelData,          &RateData,
            &GuideData,          &AdsData,
            &DaliyGiftData,      &PersonRankBehaviourData,
            &TurntableData,      &SkillLockData,
            &CommonBehaviorData, &ActivityPackData,
            &DaliyWatchAdsData,  &ClimbBeanstalkDayData,
            &PopLimitDayData,    &ChristmasSmallTownDayData};
}

void PlayerBehaviorModelData::IsRefreshDataByVersion()
{
    for (PlayerDataBase* part : Parts())
        part->IsRefreshDataByVersion();
}

void PlayerBehaviorModelData::IsRefreshDataByNewDay()
{
    for (PlayerDataBase* part : Parts())
        part->IsRefreshDataByNewDay();
}

int PlayerBehaviorModelData::Today()
{
    return (DateTime::UtcNow() - DateTime(2000, 1, 1)).Days();
}

bool PlayerBehaviorModelData::IsRefreshData()
{
    const std::string& version = Device::Get().facts.appVersion;
    const bool isOtherVersion = std::exchange(AppVersion, version) != version;
    const int today = Today();
    // Today is noted before the comparison, so a second call on the same day finds both equal and
    // resets nothing.
    const int recorded = std::exchange(RecordDateByDay, today);
    // Stands apart from the test of the day: after an update overnight both refreshes run, the
    // version's first.
    if (isOtherVersion)
        IsRefreshDataByVersion();
    if (recorded > today) // the clock was set back: no day comes twice
        Log::Warning("PlayerBehavior clock rollback. RecordDateByDay={0}, currentDay={1}", recorded, today);
    else if (recorded < today)
        IsRefreshDataByNewDay();
    return isOtherVersion || recorded != today;
}
