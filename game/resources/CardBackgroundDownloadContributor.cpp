#include "game/resources/CardBackgroundDownloadContributor.h"

#include "game/framework/Log.h"

REGISTER(BackgroundDownloadRegistry::Contributors, BackgroundDownloadRegistry::Cards, CardBackgroundDownloadContributor,
         std::make_shared<CardBackgroundDownloadContributor>())

namespace {

constexpr int FirstLevel = 25;
constexpr const char* UsualCardSet = "CardSet200008";

std::string CardSetOf(const CardBackgroundDownloadContributor::Seasons& windows, int playerLevel, DateTime now)
{
    int season = 0;
    bool isWanted =
        BackgroundDownloadScheduleUtil::ShouldDownloadBySchedule(playerLevel, FirstLevel, windows, now, season);
    return isWanted && season > 0 ? "CardSet" + std::to_string(season) : "";
}

} // namespace

bool CardBackgroundDownloadContributor::TryLoadSchedule(Seasons& windows)
{
    try {
        std::optional<Seasons> schedule = LoadCardSchedule();
        if (!schedule)
            return false;
        windows = *std::move(schedule);
    } catch (const std::exception& error) {
        Log::Warning("Card schedule load fail: " + std::string(error.what()));
        return false;
    }
    for (auto& window : windows)
        window.Start = window.Start.AddDays(-1);
    return true;
}

std::string CardBackgroundDownloadContributor::TryGetAssetToDownload(DateTime now, int playerLevel)
{
    Seasons windows;
    return TryLoadSchedule(windows) ? CardSetOf(windows, playerLevel, now) : "";
}

std::string CardBackgroundDownloadContributor::GetStartupAssetKey(int playerLevel, DateTime now)
{
    if (playerLevel < FirstLevel)
        return "";
    Seasons windows;
    return TryLoadSchedule(windows) ? CardSetOf(windows, playerLevel, now) : UsualCardSet;
}
