/*
 * Chooses what a character at home may say, by area, speaker and building progress. The first row
 * of the table serves as the default, apart from those conditions.
 */
#pragma once

#include "game/data/tables/DataTableManager.h"
#include "game/data/tables/Rows.h"

#include <string>
#include <vector>

struct IdleDialogueData {
    int ID = 0;
    int Role = 0; // who says it
    std::string Dialogue;
    int Chapter = 0;
    int BuildScheduleStart = 0, BuildScheduleEnd = 0; // while so much is built
    std::string SoundEffect;

    FIELDS(IdleDialogueData, void, ID, Role, Dialogue, Chapter, BuildScheduleStart, BuildScheduleEnd, SoundEffect)
};

// What the people at home say by the way.
struct DTIdleDialogue : Table<DTIdleDialogue> {
    // Named like its row type, which is why the type is written with "::" in this struct.
    std::vector<::IdleDialogueData> IdleDialogueData;

    std::vector<::IdleDialogueData> GetAllAvailableIdleDialogueData(int areaID, int progress, int characterIndex) const
    {
        return SelectRows(IdleDialogueData, [=](const ::IdleDialogueData& row) {
            // Both ends count: a line from 3 to 5 fits progress 3 and 5 but not 6. Ranges may
            // overlap, and then all fitting lines are returned.
            return row.Chapter == areaID && row.Role == characterIndex && row.BuildScheduleStart <= progress &&
                   progress <= row.BuildScheduleEnd;
        });
    }
    const ::IdleDialogueData* GetDefaultDialogueData() const
    {
        // Null for an empty table, so callers must check before using it.
        return IdleDialogueData.empty() ? nullptr : &IdleDialogueData.front();
    }

    FIELDS(DTIdleDialogue, void, IdleDialogueData)
};
