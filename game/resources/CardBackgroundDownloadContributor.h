#pragma once

#include "game/resources/BackgroundDownloadPlanner.h"

// Has the card album fetched: from a day before a season begins until its rewards can no longer be claimed.
class CardBackgroundDownloadContributor : public IBackgroundDownloadContributor {
public:
    static constexpr const char* Album = "CardSet"; // the bundle with the cards of all seasons

    using Seasons = std::vector<BackgroundDownloadScheduleUtil::ScheduleWindow>;
    static inline Question<std::optional<Seasons>()> LoadCardSchedule{[] { return std::nullopt; }};

    std::string TryGetAssetToDownload(DateTime now, int playerLevel) override;
    static std::string GetStartupAssetKey(int playerLevel, DateTime now);

private:
    static bool TryLoadSchedule(Seasons& windows);
};
