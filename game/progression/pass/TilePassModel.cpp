#include "game/progression/pass/TilePassModel.h"

#include "game/data/models/LevelModel.h"
#include "game/data/tables/DTLevelUtil.h"
#include "game/framework/Constant.h"
#include "game/framework/RemoteConfig.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/progression/pass/DTTilePassData.h"

MODEL(29, TilePassModel)

bool TilePassModel::IsUnlockByLevel() const
{
    return LevelModel::Instance().Data.Level >= Constant::GameConfig::UnlockTilePassLevel;
}

void TilePassModel::AddRewardGetStatus(const std::string& key)
{
    Data.rewardGetStatus.emplace(key, true);
    SaveToLocal();
}

int TilePassModel::CheckUnclaimedRewards() const
{
    int unclaimed = 0;
    int remaining = Data.totalTargetNum;
    const auto& tiers = DTTilePassData::Get().CurrentTilePassDatas();
    for (size_t i = 0; i < tiers.size() && (remaining -= tiers[i].TargetNum) >= 0; ++i) {
        const int tier = static_cast<int>(i);
        unclaimed += !CheckRewardGetStatus(FreeRewardKey(tier));
        unclaimed += Data.isVIP && !CheckRewardGetStatus(VipRewardKey(tier));
    }
    return unclaimed;
}

bool TilePassModel::IsNeedOpenTilePassPanelByUnClaimedRewardNum(int unclaimed) const
{
    return unclaimed >= RemoteConfig::Long("Show_TilePass_Rewards_Num", 3) && unclaimed > Data.recordUnclaimedRewardNum;
}

int TilePassModel::GetOilDrumNum()
{
    TemporaryLevelCollectTargetNum = 0;
    if (!IsUnlockByLevel() || !IsUnlockByDateTime())
        return 0;
    DTTilePassData& table = DTTilePassData::Get();
    const int last = static_cast<int>(table.CurrentTilePassDatas().size()) - 1;
    if (Data.totalTargetNum >= table.GetTotalTargetNum(last)) // the end of the track
        return 0;
    const int drums = DTLevelUtil::GetLevelHard(LevelModel::Instance().RealLevel(0)) + 1;
    return TemporaryLevelCollectTargetNum = Data.isSuperVIP ? 2 * drums : drums;
}

void TilePassModel::RecordLevelCollectTargetNumByWin()
{
    if (TemporaryLevelCollectTargetNum > 0)
        Store(Data.levelCollectTargetNum, std::exchange(TemporaryLevelCollectTargetNum, 0));
}

void TilePassModel::ResetData()
{
    MySelf::Model::TilePassData next;
    next.showedGuide = Data.showedGuide;
    next.lastRecordTargetNum = Data.lastRecordTargetNum;
    next.tilePassSettledPeriodCount = Data.tilePassSettledPeriodCount + 1;
    Data = next;
    SaveToLocal();
}

int TilePassModel::GetCurPeriodsIdByEndDateTime() const
{
    return ActivityScheduleHelper::GetTilePassCurPeriodsIdByEndDateTime(Data.endTime);
}

int TilePassModel::GetCurrentPeriodsId() const
{
    return ActivityScheduleHelper::GetTilePassCurPeriodsIdByEndDateTime(
        ActivityScheduleHelper::GetTilePassNowActivePeriodEndTime(DateTime::Now()));
}

CloudFields TilePassModel::FieldsInCloud(MySelf::Model::TilePassData& record)
{
    return {CLOUD(record, currentIndex),
            CLOUD(record, isVIP),
            CLOUD(record, isSuperVIP),
            CLOUD(record, totalTargetNum),
            CLOUD(record, levelCollectTargetNum),
            CLOUD(record, showedGuide),
            CLOUD(record, showedStartMenu),
            CLOUD(record, showedEndMenu),
            CLOUD(record, endTime),
            CLOUD(record, rewardGetStatus),
            CLOUD(record, lastRecordTargetNum)};
}
