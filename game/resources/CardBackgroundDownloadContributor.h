#pragma once

#include "game/resources/BackgroundDownloadPlanner.h"

// Has the cards of the running season fetched: from a day before it begins until its rewards can no longer be claimed.
class CardBackgroundDownloadContributor : public IBackgroundDownloadContributor {
public:
    using Seasons = std::vector<BackgroundDownloadScheduleUtil::ScheduleWindow>;
    static inline Question<std::optional<Seasons>()> LoadCardSchedule{[] { return std::nullopt; }};

    std::string TryGetAssetToDownload(DateTime now, int playerLevel) override;
    static std::string GetStartupAssetKey(int playerLevel, DateTime now);

private:
    static bool TryLoadSchedule(Seasons& windows);
};
