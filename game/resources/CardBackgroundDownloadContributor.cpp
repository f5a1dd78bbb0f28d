/*
 * Offers the card album to the planner and, at startup, names it as an asset to wait for. Both
 * ways load the schedule afresh and test it with IsWanted; they differ in what a schedule that
 * cannot be loaded means.
 */
#include "game/resources/CardBackgroundDownloadContributor.h"

#include "game/framework/Log.h"

REGISTER(BackgroundDownloadRegistry::Contributors, BackgroundDownloadRegistry::Cards, CardBackgroundDownloadContributor,
         std::make_shared<CardBackgroundDownloadContributor>())

namespace {

constexpr int FirstLevel = 25;

bool IsWanted(const CardBackgroundDownloadContributor::Seasons& windows, int playerLevel, DateTime now)
{
    int season = 0;
    // A matching window without a positive ID is no season.
    return BackgroundDownloadScheduleUtil::ShouldDownloadBySchedule(playerLevel, FirstLevel, windows, now, season) &&
           season > 0;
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
    // A season starting on the 10th thus counts as running from the 9th. When two seasons then
    // overlap, either one leads to the same album.
    for (auto& window : windows)
        window.Start = window.Start.AddDays(-1);
    return true;
}

std::string CardBackgroundDownloadContributor::TryGetAssetToDownload(DateTime now, int playerLevel)
{
    Seasons windows;
    return TryLoadSchedule(windows) && IsWanted(windows, playerLevel, now) ? Album : "";
}

std::string CardBackgroundDownloadContributor::GetStartupAssetKey(int playerLevel, DateTime now)
{
    if (playerLevel < FirstLevel)
        return "";
    Seasons windows;
    // Without a schedule the album is asked for as a precaution, whereas TryGetAssetToDownload
    // asks for nothing.
    return !TryLoadSchedule(windows) || IsWanted(windows, playerLevel, now) ? Album : "";
}
