#include "game/data/models/PlayerBehaviorModelData.h"

#include "engine/device/Device.h"
#include "game/framework/Log.h"

std::vector<PlayerDataBase*> PlayerBehaviorModelData::Parts()
{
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
    return (DateTime::Now() - DateTime(2000, 1, 1)).Days();
}

bool PlayerBehaviorModelData::IsAheadOf(int today) const
{
    constexpr int Abroad = 1; // who flies west has a day twice, and its gifts once
    return RecordDateByDay > today + Abroad;
}

bool PlayerBehaviorModelData::IsRefreshData()
{
    const std::string& version = Device::Get().facts.appVersion;
    const bool isOtherVersion = std::exchange(AppVersion, version) != version;
    if (isOtherVersion)
        IsRefreshDataByVersion();
    const int today = Today(), recorded = RecordDateByDay;
    if (IsAheadOf(today)) // the clock was set back: no day comes twice
        Log::Warning("PlayerBehavior clock rollback. RecordDateByDay={0}, currentDay={1}", recorded, today);
    else if (recorded < today)
        IsRefreshDataByNewDay();
    else
        return isOtherVersion;
    RecordDateByDay = today;
    return true;
}
