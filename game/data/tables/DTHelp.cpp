#include "game/data/tables/DTHelp.h"

#include <algorithm>

std::vector<HelpData> DTHelp::GetDictByBuildSchedule(int chapterId, int buildSchedule) const
{
    std::vector<HelpData> lines;
    for (const HelpData& row : HelpDatas)
        if (row.Chapter == chapterId && row.BuildSchedule == buildSchedule)
            lines.push_back(row);
    return lines;
}

bool DTHelp::IsShowStory(int chapterId, int buildSchedule) const
{
    return std::any_of(HelpDatas.begin(), HelpDatas.end(), [=](const HelpData& row) {
        return row.Chapter == chapterId && row.BuildSchedule == buildSchedule;
    });
}

std::vector<std::string> DTHelp::GetHelpByChapterId(int chapterId) const
{
    std::vector<std::string> stories;
    for (const HelpData& row : HelpDatas) {
        const std::string story = std::to_string(chapterId) + "_" + std::to_string(row.BuildSchedule);
        if (row.Chapter <= chapterId && std::find(stories.begin(), stories.end(), story) == stories.end())
            stories.push_back(story);
    }
    return stories;
}
