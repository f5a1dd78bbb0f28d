#pragma once

#include "game/data/tables/DataTableManager.h"

#include <vector>

// What objectives count. The names are part of saved keys, and those of the icons.
ENUM(ObjectiveType, None = 0, Change_Avatar, Set_Name, Pass_Levels, Clear_Tiles, Use_ExtraSlot, Use_Undo, Use_Crane,
     Use_Magnet, Use_Shuffle, Continuous_Login, Accumulated_Login, Unlock_Scenes, Unlock_SceneSet, Unlock_TileSets,
     SyncGameProgress, LogIntoTheGame, Daily_First_Mainline_Win, Daily_Hard_Level_Win, Daily_Super_Hard_Level_Win,
     Daily_Coin_Box_Open, Daily_Continuous_Win)

struct ObjectiveData {
    int ID = 0;
    ObjectiveType Type = ObjectiveType::None;
    int TargetNum = 0;
    int RewardType = 0;
    int RewardNum = 0;
    int PreObjective = 0; // must be claimed before
    int TypeId = 0;       // the day's group of a daily one

    FIELDS(ObjectiveData, void, ID, Type, TargetNum, RewardType, RewardNum, PreObjective, TypeId)
};

inline const ObjectiveData* FindObjective(const std::vector<ObjectiveData>& rows, int id)
{
    for (const ObjectiveData& row : rows)
        if (row.ID == id)
            return &row;
    return nullptr;
}

// Objectives that wait until they are reached, one after the other.
struct DTAllTimeObjective : Table<DTAllTimeObjective> {
    std::vector<ObjectiveData> ObjectiveDatas;
    const ObjectiveData* GetData(int id) const { return FindObjective(ObjectiveDatas, id); }

    FIELDS(DTAllTimeObjective, void, ObjectiveDatas)
};

// Objectives for a day, in groups that take turns.
struct DTDailyObjective : Table<DTDailyObjective> {
    std::vector<ObjectiveData> ObjectiveDatas;
    const ObjectiveData* GetData(int id) const { return FindObjective(ObjectiveDatas, id); }

    FIELDS(DTDailyObjective, void, ObjectiveDatas)
};
