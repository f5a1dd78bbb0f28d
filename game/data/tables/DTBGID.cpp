/*
 * Looks up backgrounds by id, theme and level, and hands the download planner a short form of the
 * table. A row is free when its price is below 1, and the level queries count just the free rows,
 * while the theme queries take paid ones too. Returned row pointers lead into BGItemDatas and hold
 * while that list stays unchanged.
 */
#include "game/data/tables/DTBGID.h"

#include "engine/core/Format.h"
#include "engine/core/Log.h"
#include "game/data/tables/Rows.h"
#include "game/resources/BackgroundDownloadPlanner.h"

#include <algorithm>

// The planner asks through LoadBackgroundTable and gets id, level and the sale time already read,
// so it needs no knowledge of this table.
ANSWER(BackgroundDownloadPlanner::LoadBackgroundTable, [] {
    std::vector<BackgroundRow> rows;
    for (const BGItemData& row : DTBGID::Get().BGItemDatas)
        rows.push_back({row.ID, row.BGUnlockLevel, row.StartSellTimeDT()});
    return rows;
})

DateTime BGItemData::StartSellTimeDT() const
{
    // Both special cases become dates that compare rightly: Min lies before every other moment, so
    // the sale has begun, and Max is never reached.
    if (StartSellTime.empty())
        return DateTime::Min;
    if (StartSellTime == "NotForSale")
        return DateTime::Max;
    DateTime time;
    if (!DateTime::TryParse(StartSellTime, "yyyy/MM/dd HH:mm:ss", time))
        LogOnce(LogLevel::Error,
                Format("StartSellTimeDT:{0}:{1}:{2}: it is sold from now on", ID, Theme, StartSellTime));
    return time;
}

const BGItemData* DTBGID::GetData(int id) const
{
    return FindRow(BGItemDatas, &BGItemData::ID, id);
}

std::map<int, std::vector<BGItemData>> DTBGID::BGThemeDict() const
{
    std::map<int, std::vector<BGItemData>> themes;
    for (const BGItemData& row : BGItemDatas)
        themes[row.Theme].push_back(row);
    return themes;
}

std::vector<int> DTBGID::NonEventThemeList() const
{
    std::vector<int> themes;
    // The list is searched instead of using a set, to keep the table's order: themes 3, 0, 1, 3
    // give 3 and 1.
    for (const BGItemData& row : BGItemDatas)
        if (row.Theme != 0 && std::find(themes.begin(), themes.end(), row.Theme) == themes.end())
            themes.push_back(row.Theme);
    return themes;
}

std::vector<int> DTBGID::GetAllBgIds() const
{
    std::vector<int> ids;
    for (const BGItemData& row : BGItemDatas)
        ids.push_back(row.ID);
    return ids;
}

bool DTBGID::IsNeedBuyBG(int id) const
{
    const BGItemData* row = GetData(id);
    // An unknown id counts as not for sale, the same answer as for a free one.
    return row && !row->IsFree();
}

const BGItemData* DTBGID::GetBGItemAtLevel(int level) const
{
    return FindRow(BGItemDatas, [level](const BGItemData& row) { return row.IsFree() && row.BGUnlockLevel == level; });
}

std::optional<DTBGID::LevelBGData> DTBGID::GetLevelBGData(int level) const
{
    const BGItemData* next = nullptr;
    // Finds the lowest free level above the player's, in whatever order the rows stand; on a tie
    // the earlier row stays. Rows of level 1 are never the next one, because the level is taken as
    // at least 1.
    for (const BGItemData& row : BGItemDatas)
        if (row.IsFree() && row.BGUnlockLevel > std::max(level, 1) &&
            (!next || row.BGUnlockLevel < next->BGUnlockLevel))
            next = &row;
    if (!next)
        return std::nullopt;
    // The +1 lets a background unlocked at this very level count as the last one. With free rows
    // at 1, 10 and 25, level 10 gives 10 and 25.
    return LevelBGData{GetMaxBGUnlockLevelBefore(level + 1), next->BGUnlockLevel, next->ID};
}

int DTBGID::GetMaxBGUnlockLevelBefore(int beforeLevel) const
{
    // Stays 0 when no free row lies below the given level.
    int last = 0;
    for (const BGItemData& row : BGItemDatas)
        if (row.IsFree() && row.BGUnlockLevel < beforeLevel)
            last = std::max(last, row.BGUnlockLevel);
    return last;
}

std::pair<int, int> DTBGID::GetLevelInterval(int themeID) const
{
    std::pair<int, int> interval;
    bool isFirst = true;
    for (const BGItemData& row : BGItemDatas)
        if (row.Theme == themeID) {
            // Just the first row of the theme sets the start, while each later one moves the end.
            // The interval therefore follows the table's order, not the smallest and largest
            // level, and is 0 and 0 for an unknown theme.
            if (std::exchange(isFirst, false))
                interval.first = row.BGUnlockLevel;
            interval.second = row.BGUnlockLevel;
        }
    return interval;
}
