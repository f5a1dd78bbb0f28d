/*
 * Turns a theme into the name of its download group, and uses that name to ask whether the group
 * is there or to request it.
 */
#include "game/events/merge/data/MergeThemeAssets.h"

#include "engine/assets/Assets.h"
#include "game/framework/GameManager.h"
#include "game/framework/resources/ResourceComponent.h"
#include "game/resources/DownloadComponent.h"
#include "game/resources/MergeBackgroundDownloadContributor.h"

std::string MergeThemeAssets::GetGroupName(MergeTheme theme)
{
    return MergeThemes::GetGroupName(ToText(theme));
}

bool MergeThemeAssets::HasAsset(MergeTheme theme)
{
    return GameManager::Resource().IsHaveAsset(GetGroupName(theme));
}

bool MergeThemeAssets::IsThemeReady(MergeTheme theme)
{
    // The group alone is not enough: the theme's own main menu, such as "MergeMainMenu_Lily", must
    // be found among the layouts too.
    return HasAsset(theme) && Assets::Exists() && Assets::Get().Has(AssetKind::Layout, NameIn(theme, "MergeMainMenu"));
}

int MergeThemeAssets::RequestDownload(MergeTheme theme, const std::string& tag, int priority)
{
    return GameManager::Download().AddPatiently(GetGroupName(theme), tag, priority);
}
