/*
 * Keeps the rows of one season at hand and sums their targets. A read first compares the season's
 * end with the one the kept rows were chosen for, and chooses anew if they differ.
 */
#include "game/progression/pass/DTTilePassData.h"

#include "game/framework/tasks/ActivityScheduleHelper.h"
#include "game/progression/pass/TilePassModel.h"

const std::vector<TilePassData>& DTTilePassData::CurrentTilePassDatas()
{
    if (current.empty() || endOfSeason != TilePassModel::Instance().EndTime())
        GetDataTable();
    return current;
}

void DTTilePassData::GetDataTable()
{
    endOfSeason = TilePassModel::Instance().EndTime();
    int activity = ActivityScheduleHelper::GetTilePassActivityIdForSavedPeriodEnd(endOfSeason);
    // If this finds no activity either, RowsOf keeps every row.
    if (activity < 1)
        activity = ActivityScheduleHelper::GetTilePassActivityIdForNow(DateTime::Now());
    current = RowsOf(activity);
}

std::vector<TilePassData> DTTilePassData::RowsOf(int activity) const
{
    std::vector<TilePassData> rows;
    for (const TilePassData& row : TilePassDatas)
        if (activity < 1 || row.ActivityID == activity)
            rows.push_back(row);
    return rows;
}

int DTTilePassData::GetTotalTargetNum(int index)
{
    int sum = 0;
    const std::vector<TilePassData>& rows = CurrentTilePassDatas();
    // The row itself counts: targets 0, 5 and 10 give 5 for index 1. Index -1 gives 0.
    for (int i = 0; i <= index && i < static_cast<int>(rows.size()); ++i)
        sum += rows[static_cast<size_t>(i)].TargetNum;
    return sum;
}
