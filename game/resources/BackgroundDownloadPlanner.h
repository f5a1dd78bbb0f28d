#pragma once

#include "engine/core/DateTime.h"
#include "engine/core/Question.h"
#include "engine/core/Registry.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

// A row of the table of backgrounds, as far as downloads go.
struct BackgroundRow {
    int ID = 0;
    int BGUnlockLevel = 0;
    DateTime StartSellTimeDT;
};

// Something worth fetching before the player needs it.
struct PlanItem {
    std::string AssetKey;
    std::string Tag;
    int Priority = 0;
};

// A feature that knows which of its content will be needed.
class IBackgroundDownloadContributor {
public:
    virtual ~IBackgroundDownloadContributor() = default;
    virtual int BackgroundPriority() const { return 40; }
    virtual std::string TryGetAssetToDownload(DateTime now, int playerLevel) = 0; // empty: nothing
    virtual void CollectExtraAssets(DateTime now, int playerLevel, std::vector<PlanItem>& sink) {}
    virtual bool IsEarly() const { return false; }       // also for players who have just begun
    virtual bool IsSelfChecked() const { return false; } // knows itself what is on the device
};

// Of equally important downloads, the lower order's comes first.
struct BackgroundDownloadRegistry {
    static constexpr int Cards = 0, Events = 10, Merge = 100;
    static inline Registry<std::shared_ptr<IBackgroundDownloadContributor>> Contributors;
};

// Decides what to download in the background while the player is on the map, and what first: content of events, then
// decoration near the player, then backgrounds that open soon.
class BackgroundDownloadPlanner {
public:
    using IsLocal = std::function<bool(const std::string& assetKey)>;
    static inline Question<std::vector<BackgroundRow>()> LoadBackgroundTable{
        [] { return std::vector<BackgroundRow>(); }};

    static std::vector<PlanItem> BuildMapPlan(int playerLevel, int decorationAreaId, int currentBgId, DateTime now,
                                              const IsLocal& alreadyHaveAsset);
    static std::vector<PlanItem> BuildEarlyActivityPlan(int playerLevel, DateTime now, const IsLocal& alreadyHaveAsset);
    static std::string GetStartupCardSetAssetKey(int playerLevel, DateTime now); // the map must not open without these
    static std::string GetStartupMergeAssetKey(int playerLevel, DateTime now);
    static std::vector<PlanItem> BuildBgPlanItems(int playerLevel, int currentBgId, std::vector<BackgroundRow> rows,
                                                  DateTime now, int levelSpan, int maxCount,
                                                  const IsLocal& alreadyHaveAsset);
    static std::vector<std::string> GetNearLevelBgAssetKeys(int playerLevel, const std::vector<BackgroundRow>& rows,
                                                            DateTime now, int currentBgId, int levelSpan, int maxCount,
                                                            const IsLocal& alreadyHaveAsset);
    static std::vector<std::string> GetNearDecorationAssetKeys(int decorationAreaId);
    static std::vector<std::string> GetDecorationAheadAssetKeys(int decorationAreaId, int aheadMax);
    static bool TryLoadBgTable(std::vector<BackgroundRow>& rows);
};

// When the content of a scheduled event is worth having: from a level on, while it runs, and for some days after, while
// its rewards may still be claimed.
namespace BackgroundDownloadScheduleUtil {

struct ScheduleWindow {
    int ActivityId = 0;
    DateTime Start;
    DateTime End;
};

int GetActivityDownloadStartLevel(int unlockLevel, int previewLevel);
bool IsWithinSettlementDays(DateTime activityEnd, DateTime now, int protectDays);
bool ShouldDownloadBySchedule(int playerLevel, int downloadStartLevel, const std::vector<ScheduleWindow>& windows,
                              DateTime now, int& activityId);

} // namespace BackgroundDownloadScheduleUtil
