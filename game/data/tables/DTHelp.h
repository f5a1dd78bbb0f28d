#pragma once

#include "game/data/tables/DataTableManager.h"

#include <string>
#include <vector>

struct HelpData {
    int ID = 0;
    std::string Avatar;
    std::string Name;
    std::string Dialogue;
    int Chapter = 0;       // an area at home
    int BuildSchedule = 0; // after this step of it
    std::string SoundEffect;

    FIELDS(HelpData, void, ID, Avatar, Name, Dialogue, Chapter, BuildSchedule, SoundEffect)
};

// The story, line by line: what is said after which step of which area.
struct DTHelp : Table<DTHelp> {
    std::vector<HelpData> HelpDatas;

    std::vector<HelpData> GetDictByBuildSchedule(int chapterId, int buildSchedule) const; // in order
    bool IsShowStory(int chapterId, int buildSchedule) const;
    std::vector<std::string> GetHelpByChapterId(int chapterId) const; // "2_1"

    FIELDS(DTHelp, void, HelpDatas)
};
