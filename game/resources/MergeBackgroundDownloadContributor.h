#pragma once

#include "engine/core/Question.h"
#include "game/resources/BackgroundDownloadPlanner.h"

// What downloads need to know of the merge event. Its manager answers.
struct MergeThemes {
    static inline Question<std::optional<std::string>(DateTime now, int playerLevel)> NeededTheme{
        [](DateTime, int) { return std::nullopt; }};
    static inline Question<bool(const std::string& theme)> IsThemeReady{[](const std::string&) { return false; }};
    static inline Question<int()> UnlockLevel{[] { return 0; }};
    static inline Question<std::vector<std::string>()> SubstituteThemes{// may stand in for the scheduled one
                                                                        [] { return std::vector<std::string>(); }};

    static std::string GetGroupName(const std::string& theme) { return theme == "Ocean" ? "Merge" : "Merge_" + theme; }
};

// Has the theme of the merge event fetched, and those that may replace it. It matters to new players as well.
class MergeBackgroundDownloadContributor : public IBackgroundDownloadContributor {
public:
    std::string TryGetAssetToDownload(DateTime now, int playerLevel) override
    {
        return GetStartupAssetKey(playerLevel, now);
    }
    void CollectExtraAssets(DateTime now, int playerLevel, std::vector<PlanItem>& sink) override;
    bool IsEarly() const override { return true; }
    bool IsSelfChecked() const override { return true; }

    static std::string GetStartupAssetKey(int playerLevel, DateTime now);
};
