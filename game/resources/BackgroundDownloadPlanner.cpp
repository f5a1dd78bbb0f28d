/*
 * Builds lists of asset keys to fetch in the background, each with a tag and a priority. The map
 * plan starts with what the registered contributors ask for and goes on to decoration and
 * backgrounds; the early plan asks only contributors marked early. Both pass their items through
 * Add, which leaves out keys already on the device and merges repeated ones. Nothing is downloaded
 * here and no plan is kept between calls. The schedule functions at the end tell whether an
 * event's content is wanted now.
 */
#include "game/resources/BackgroundDownloadPlanner.h"

#include "game/framework/Constant.h"
#include "game/framework/Log.h"
#include "game/resources/CardBackgroundDownloadContributor.h"
#include "game/resources/DecorationAreas.h"
#include "game/resources/MergeBackgroundDownloadContributor.h"

#include <algorithm>

namespace {

constexpr int SettlementDays = 5;
constexpr int LevelSpan = 30;
constexpr int MaxBackgrounds = 5;
constexpr int MaxAreasAhead = 3;

using IsLocal = BackgroundDownloadPlanner::IsLocal;

// Each key stands in a plan once, at its first place, with the best reason anybody gave.
void Add(std::vector<PlanItem>& plan, const PlanItem& item, const IsLocal& isLocal)
{
    // An empty key means that a contributor wants nothing. An empty isLocal filters nothing out.
    if (item.AssetKey.empty() || (isLocal && isLocal(item.AssetKey)))
        return;
    auto known =
        std::find_if(plan.begin(), plan.end(), [&](const PlanItem& other) { return other.AssetKey == item.AssetKey; });
    // A better reason replaces tag and priority but keeps the earlier position: a key added at 30
    // and again at 40 stays in place with 40. On a tie the first reason stays.
    if (known == plan.end())
        plan.push_back(item);
    else if (item.Priority > known->Priority)
        *known = item;
}

void AddContributions(std::vector<PlanItem>& plan, int playerLevel, DateTime now, const IsLocal& isLocal,
                      bool onlyEarly)
{
    for (const auto& [order, name, contributor] : BackgroundDownloadRegistry::Contributors) {
        if (onlyEarly && !contributor->IsEarly())
            continue;
        // A contributor that checks for itself gets an empty test, so its keys are not filtered
        // again. The conditional yields a temporary, which the reference keeps alive for this pass
        // of the loop.
        const IsLocal& check = contributor->IsSelfChecked() ? IsLocal() : isLocal;
        Add(plan,
            {contributor->TryGetAssetToDownload(now, playerLevel), "BgActivity", contributor->BackgroundPriority()},
            check);
        std::vector<PlanItem> extras;
        contributor->CollectExtraAssets(now, playerLevel, extras);
        for (const PlanItem& extra : extras)
            Add(plan, extra, check);
    }
}

void AddDecorationAreaName(std::vector<std::string>& names, int areaId)
{
    // Numbers out of range add nothing, so callers may step past the last area. Duplicates are
    // sought by name after Altered, since it may turn two areas into one.
    if (areaId < 1 || areaId > Constant::GameConfig::MaxDecorationArea)
        return;
    std::string name = DecorationAreas::NameOf(DecorationAreas::Altered(areaId));
    if (!name.empty() && std::find(names.begin(), names.end(), name) == names.end())
        names.push_back(name);
}

} // namespace

std::vector<PlanItem> BackgroundDownloadPlanner::BuildMapPlan(int playerLevel, int decorationAreaId, int currentBgId,
                                                              DateTime now, const IsLocal& alreadyHaveAsset)
{
    std::vector<PlanItem> plan;
    AddContributions(plan, playerLevel, now, alreadyHaveAsset, false);
    for (const std::string& key : GetNearDecorationAssetKeys(decorationAreaId))
        Add(plan, {key, "BgDecorNear", 30}, alreadyHaveAsset);
    // BuildBgPlanItems has already tested these items against the device, hence the nullptr for
    // Add.
    if (std::vector<BackgroundRow> rows; TryLoadBgTable(rows))
        for (const PlanItem& item :
             BuildBgPlanItems(playerLevel, currentBgId, rows, now, LevelSpan, MaxBackgrounds, alreadyHaveAsset))
            Add(plan, item, nullptr);
    // From area 3 this names areas 4, 5 and 6, as far as they exist. Area 4 was already planned as
    // near with priority 30, so Add keeps that entry and ignores the 10.
    for (const std::string& key : GetDecorationAheadAssetKeys(decorationAreaId, MaxAreasAhead))
        Add(plan, {key, "BgDecorFill", 10}, alreadyHaveAsset);
    return plan;
}

std::vector<PlanItem> BackgroundDownloadPlanner::BuildEarlyActivityPlan(int playerLevel, DateTime now,
                                                                        const IsLocal& alreadyHaveAsset)
{
    std::vector<PlanItem> plan;
    AddContributions(plan, playerLevel, now, alreadyHaveAsset, true);
    return plan;
}

std::string BackgroundDownloadPlanner::GetStartupCardSetAssetKey(int playerLevel, DateTime now)
{
    return CardBackgroundDownloadContributor::GetStartupAssetKey(playerLevel, now);
}

std::string BackgroundDownloadPlanner::GetStartupMergeAssetKey(int playerLevel, DateTime now)
{
    return MergeBackgroundDownloadContributor::GetStartupAssetKey(playerLevel, now);
}

std::vector<PlanItem> BackgroundDownloadPlanner::BuildBgPlanItems(int playerLevel, int currentBgId,
                                                                  std::vector<BackgroundRow> rows, DateTime now,
                                                                  int levelSpan, int maxCount,
                                                                  const IsLocal& alreadyHaveAsset)
{
    std::vector<PlanItem> items;
    std::vector<int> seen;
    auto add = [&](int id, const char* tag, int priority) {
        // The limit counts items to fetch, not rows looked at: a background on the device is
        // marked as seen but takes up no slot.
        if (id <= 0 || static_cast<int>(items.size()) >= maxCount ||
            std::find(seen.begin(), seen.end(), id) != seen.end())
            return;
        seen.push_back(id);
        std::string key = "BG_" + std::to_string(id);
        if (!alreadyHaveAsset || !alreadyHaveAsset(key))
            items.push_back({key, tag, priority});
    };
    // Without a table not even the current background is planned. With one, it is added by its ID,
    // even if its own row is not on sale yet.
    if (rows.empty())
        return items;
    std::erase_if(rows, [now](const BackgroundRow& row) { return now < row.StartSellTimeDT; });
    add(currentBgId, "BgCurrent", 25);
    // Backgrounds still to be unlocked come nearest first: at level 40 with a span of 30, those of
    // levels 41 to 70.
    std::stable_sort(rows.begin(), rows.end(), [](const BackgroundRow& a, const BackgroundRow& b) {
        return std::pair(a.BGUnlockLevel, a.ID) < std::pair(b.BGUnlockLevel, b.ID);
    });
    for (const BackgroundRow& row : rows)
        if (row.BGUnlockLevel > playerLevel && row.BGUnlockLevel <= playerLevel + levelSpan)
            add(row.ID, "BgFuture", 20);
    // Slots left over go to unlocked backgrounds, highest level first. The sort must be stable to
    // keep the ID order from above among equal levels.
    std::stable_sort(rows.begin(), rows.end(),
                     [](const BackgroundRow& a, const BackgroundRow& b) { return a.BGUnlockLevel > b.BGUnlockLevel; });
    for (const BackgroundRow& row : rows)
        if (row.BGUnlockLevel <= playerLevel)
            add(row.ID, "BgOwned", 15);
    return items;
}

std::vector<std::string> BackgroundDownloadPlanner::GetNearLevelBgAssetKeys(int playerLevel,
                                                                            const std::vector<BackgroundRow>& rows,
                                                                            DateTime now, int currentBgId,
                                                                            int levelSpan, int maxCount,
                                                                            const IsLocal& alreadyHaveAsset)
{
    std::vector<std::string> keys;
    for (const PlanItem& item :
         BuildBgPlanItems(playerLevel, currentBgId, rows, now, levelSpan, maxCount, alreadyHaveAsset))
        keys.push_back(item.AssetKey);
    return keys;
}

std::vector<std::string> BackgroundDownloadPlanner::GetNearDecorationAssetKeys(int decorationAreaId)
{
    int area = std::max(decorationAreaId, 1);
    std::vector<std::string> names;
    AddDecorationAreaName(names, area);
    // The last area has no successor, so its predecessor is taken instead; area 3 otherwise gives
    // 3 and 4.
    AddDecorationAreaName(names, area == Constant::GameConfig::MaxDecorationArea ? area - 1 : area + 1);
    return names;
}

std::vector<std::string> BackgroundDownloadPlanner::GetDecorationAheadAssetKeys(int decorationAreaId, int aheadMax)
{
    std::vector<std::string> names;
    for (int i = 1; i <= aheadMax; ++i)
        AddDecorationAreaName(names, std::max(decorationAreaId, 1) + i);
    return names;
}

bool BackgroundDownloadPlanner::TryLoadBgTable(std::vector<BackgroundRow>& rows)
{
    try {
        rows = LoadBackgroundTable();
        // An empty table counts as a failure, like a standard exception while loading;
        // BuildMapPlan then goes on without backgrounds.
        return !rows.empty();
    } catch (const std::exception& error) {
        Log::Warning("BackgroundDownloadPlanner load BG table fail: " + std::string(error.what()));
        return false;
    }
}

namespace BackgroundDownloadScheduleUtil {

int GetActivityDownloadStartLevel(int unlockLevel, int previewLevel)
{
    // A preview level below 1 means there is none. Unlock level 30 with preview 27 gives 22,
    // without preview 25; unlock level 3 gives 1 instead of -2.
    int first = previewLevel < 1 ? unlockLevel : std::min(unlockLevel, previewLevel);
    return std::max(1, first - 5);
}

bool IsWithinSettlementDays(DateTime activityEnd, DateTime now, int protectDays)
{
    // DateTime::Min stands for an unknown end and never matches. An end still to come does not
    // match either.
    return activityEnd != DateTime::Min && activityEnd <= now && (now - activityEnd).TotalDays() <= protectDays;
}

bool ShouldDownloadBySchedule(int playerLevel, int downloadStartLevel, const std::vector<ScheduleWindow>& windows,
                              DateTime now, int& activityId)
{
    activityId = -1;
    if (playerLevel < downloadStartLevel)
        return false;
    const ScheduleWindow* lastEnded = nullptr;
    for (const ScheduleWindow& window : windows) {
        // The first running window in the list wins, both ends included, even if an ended one
        // stands before it. Only when none is running does the latest end decide, for up to
        // SettlementDays after it. The activityId stays -1 whenever the answer is false.
        if (window.Start <= now && now <= window.End) {
            activityId = window.ActivityId;
            return true;
        }
        if (window.End <= now && (!lastEnded || window.End > lastEnded->End))
            lastEnded = &window;
    }
    if (!lastEnded || !IsWithinSettlementDays(lastEnded->End, now, SettlementDays))
        return false;
    activityId = lastEnded->ActivityId;
    return true;
}

} // namespace BackgroundDownloadScheduleUtil
