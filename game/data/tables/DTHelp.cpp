/*
 * Selects the lines of the story for a step of building, and lists keys for the steps that have
 * one. The lines and the yes-or-no answer share one condition, so they agree on which steps tell
 * something.
 */
#include "game/data/tables/DTHelp.h"

#include "game/data/tables/Rows.h"

#include <algorithm>

namespace {

auto IsToldAfter(int chapterId, int buildSchedule)
{
    // Captures by value, because the condition is used after this function has returned.
    return [=](const HelpData& row) { return row.Chapter == chapterId && row.BuildSchedule == buildSchedule; };
}

} // namespace

std::vector<HelpData> DTHelp::GetDictByBuildSchedule(int chapterId, int buildSchedule) const
{
    return SelectRows(HelpDatas, IsToldAfter(chapterId, buildSchedule));
}

bool DTHelp::IsShowStory(int chapterId, int buildSchedule) const
{
    // The found pointer turns into the answer: null means no story.
    return FindRow(HelpDatas, IsToldAfter(chapterId, buildSchedule));
}

std::vector<std::string> DTHelp::GetHelpByChapterId(int chapterId) const
{
    std::vector<std::string> stories;
    for (const HelpData& row : HelpDatas) {
        const std::string story = std::to_string(chapterId) + "_" + std::to_string(row.BuildSchedule);
        // Several lines of one step give a single key, placed where the step first appears.
        if (row.Chapter <= chapterId && std::find(stories.begin(), stories.end(), story) == stories.end())
            stories.push_back(story);
    }
    return stories;
}
