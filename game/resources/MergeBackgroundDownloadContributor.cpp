#include "game/resources/MergeBackgroundDownloadContributor.h"

#include <algorithm>

REGISTER(BackgroundDownloadRegistry::Contributors, BackgroundDownloadRegistry::Merge,
         MergeBackgroundDownloadContributor, std::make_shared<MergeBackgroundDownloadContributor>())

std::string MergeBackgroundDownloadContributor::GetStartupAssetKey(int playerLevel, DateTime now)
{
    const std::optional<std::string> theme = MergeThemes::NeededTheme(now, playerLevel);
    return theme && !MergeThemes::IsThemeReady(*theme) ? MergeThemes::GetGroupName(*theme) : "";
}

void MergeBackgroundDownloadContributor::CollectExtraAssets(DateTime, int playerLevel, std::vector<PlanItem>& sink)
{
    constexpr int LevelsAhead = 5;
    if (playerLevel < std::max(MergeThemes::UnlockLevel() - LevelsAhead, 1))
        return;
    for (const std::string& theme : MergeThemes::SubstituteThemes())
        if (!MergeThemes::IsThemeReady(theme))
            sink.push_back({MergeThemes::GetGroupName(theme), "BgMergeSub", 50});
}
