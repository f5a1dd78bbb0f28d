/*
 * Keeps the ids of activities that are over, each added once, and saves locally only when the list
 * has changed.
 */
#include "game/data/models/ActivityModel.h"

#include <algorithm>

MODEL(1, ActivityModel)

bool ActivityModel::IsContainOverActivityId(int id) const
{
    const std::vector<int>& ids = Data.RecordOverActivityIds;
    return std::find(ids.begin(), ids.end(), id) != ids.end();
}

void ActivityModel::AddOverActivityId(int id)
{
    if (IsContainOverActivityId(id))
        return;
    Data.RecordOverActivityIds.push_back(id);
    SaveToLocal();
}

void ActivityModel::ForgetAfter(int id)
{
    // The id itself stays: from 3, 5, 8 with id 5, only 8 goes.
    if (std::erase_if(Data.RecordOverActivityIds, [id](int over) { return over > id; }))
        SaveToLocal();
}
