#pragma once

#include "engine/core/Current.h"
#include "game/resources/BackgroundDownloadPlanner.h"

// What downloads need to know of the merge event. Its manager answers; without it there is no event.
class IMergeThemes : public Current<IMergeThemes> {
public:
    virtual bool TryGetNeededTheme(DateTime now, int playerLevel, std::string& theme) const = 0;
    virtual bool IsThemeReady(const std::string& theme) const = 0;
    virtual int UnlockLevel() const = 0;
    virtual std::vector<std::string> SubstituteThemes() const = 0; // may stand in for the scheduled one

    static std::string GetGroupName(const std::string& theme) { return theme == "Ocean" ? "Merge" : "Merge_" + theme; }

protected:
    IMergeThemes() = default;
    ~IMergeThemes() = default;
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
