#pragma once

#include "engine/core/Question.h"

#include <optional>
#include <string>
#include <string_view>

enum class DownloadAssetCategory { Chapter, ChapterLow, Background, Merge, Activity, Other };

// What the name of a content package says about it: where it belongs, what it comes after, and how to write it short.
namespace DownloadAsset {

DownloadAssetCategory GetCategory(std::string_view abName);
int GetSortKey(std::string_view abName, DownloadAssetCategory category);
bool CompareAssetNames(std::string_view left, std::string_view right, DownloadAssetCategory category); // left is first
std::string GetShortLabel(std::string_view abName);

std::optional<int> TryGetDecorationAreaNumber(std::string_view abName);
std::optional<int> TryGetBgNumber(std::string_view abName);
std::optional<int> TryGetCardSetNumber(std::string_view abName);
std::optional<int> TryGetMergeThemeSortKey(std::string_view abName);

// The place of a merge theme among the others; none when there is no such theme. Said by the merge event.
inline Question<std::optional<int>(const std::string& theme)> MergeThemeByName{
    [](const std::string&) { return std::nullopt; }};

} // namespace DownloadAsset
