#include "game/events/seasonal/town/ChristmasSmallTownModel.h"
#include "game/events/seasonal/town/DTChristmasSmallTownScheduleData.h"
#include "game/framework/Constant.h"
#include "game/resources/BackgroundDownloadPlanner.h"

namespace {

// Has the little town fetched while it snows, and for some days after.
class TownDownload : public IBackgroundDownloadContributor {
public:
    std::string TryGetAssetToDownload(DateTime now, int playerLevel) override
    {
        using namespace BackgroundDownloadScheduleUtil;
        std::vector<ScheduleWindow> winters;
        for (const auto& row : DTChristmasSmallTownScheduleData::Get().ChristmasSmallTownScheduleDatas)
            winters.push_back({row.ActivityID, ReadScheduleTime(row.StartTime), ReadScheduleTime(row.EndTime)});
        const int firstLevel = GetActivityDownloadStartLevel(Constant::GameConfig::UnlockChristmasSmallTownLevel,
                                                             Constant::GameConfig::UnlockChristmasSmallTownButtonLevel);
        int winter = 0;
        return ShouldDownloadBySchedule(playerLevel, firstLevel, winters, now, winter) ? ChristmasSmallTownModel::Bundle
                                                                                       : "";
    }
};

REGISTER(BackgroundDownloadRegistry::Contributors, BackgroundDownloadRegistry::Events, TownDownload,
         std::make_shared<TownDownload>())

} // namespace
