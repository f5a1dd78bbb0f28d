#include "game/events/competitions/lava/LavaDungeonModel.h"
#include "game/framework/Constant.h"
#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/resources/BackgroundDownloadPlanner.h"

namespace {

// Has the lava fetched on its days, and on the day after, when a run may still go on.
class LavaDownload : public IBackgroundDownloadContributor {
public:
    std::string TryGetAssetToDownload(DateTime now, int playerLevel) override
    {
        const int firstLevel = BackgroundDownloadScheduleUtil::GetActivityDownloadStartLevel(
            Constant::GameConfig::UnlockLavaDungeonLevel, 0);
        const bool isWanted = ActivityScheduleHelper::IsLavaCalendarDay(now) ||
                              ActivityScheduleHelper::IsLavaCalendarDay(now.AddDays(-1));
        return playerLevel >= firstLevel && isWanted ? LavaDungeonModel::Bundle : "";
    }
};

REGISTER(BackgroundDownloadRegistry::Contributors, BackgroundDownloadRegistry::Events, LavaDownload,
         std::make_shared<LavaDownload>())

} // namespace
