#pragma once

#include "game/events/merge/data/MergeTheme.h"

#include <string>

// Whether the pictures of a theme are there. Most themes are downloads of their own.
struct MergeThemeAssets {
    static std::string GetGroupName(MergeTheme theme); // "Merge_Lily"
    static bool HasAsset(MergeTheme theme);
    static bool IsThemeReady(MergeTheme theme);                                         // and can be shown
    static int RequestDownload(MergeTheme theme, const std::string& tag, int priority); // its number
};
