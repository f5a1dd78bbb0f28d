#include "game/resources/MergeBackgroundDownloadContributor.h"

#include <algorithm>

std::string MergeBackgroundDownloadContributor::GetStartupAssetKey(int playerLevel, DateTime now)
{
    std::string theme;
    if (!IMergeThemes::Exists() || !IMergeThemes::Get().TryGetNeededTheme(now, playerLevel, theme) ||
        IMergeThemes::Get().IsThemeReady(theme))
        return "";
    return IMergeThemes::GetGroupName(theme);
}

void MergeBackgroundDownloadContributor::CollectExtraAssets(DateTime, int playerLevel, std::vector<PlanItem>& sink)
{
    constexpr int LevelsAhead = 5;
    if (!IMergeThemes::Exists() || playerLevel < std::max(IMergeThemes::Get().UnlockLevel() - LevelsAhead, 1))
        return;
    for (const std::string& theme : IMergeThemes::Get().SubstituteThemes())
        if (!IMergeThemes::Get().IsThemeReady(theme))
            sink.push_back({IMergeThemes::GetGroupName(theme), "BgMergeSub", 50});
}
