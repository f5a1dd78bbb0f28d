/*
 * Keeps the scenes already shown as a list of text keys. Lookup and recording build the key with
 * the same helper, and only a new scene is added and saved.
 */
#include "game/data/models/StoryModel.h"

#include <algorithm>

MODEL(28, StoryModel)

namespace {

std::string Scene(int chapterId, int buildSchedule)
{
    // The underscore keeps pairs apart: 1 and 12 give "1_12", 11 and 2 give "11_2".
    return std::to_string(chapterId) + "_" + std::to_string(buildSchedule);
}

} // namespace

bool StoryModel::IsHaveShowStory(int chapterId, int buildSchedule) const
{
    const std::vector<std::string>& seen = Data.RecordShowStoryIDs;
    return std::find(seen.begin(), seen.end(), Scene(chapterId, buildSchedule)) != seen.end();
}

void StoryModel::RecordShowStoryData(int chapterId, int buildSchedule)
{
    if (IsHaveShowStory(chapterId, buildSchedule))
        return;
    Data.RecordShowStoryIDs.push_back(Scene(chapterId, buildSchedule));
    SaveToLocal();
}
