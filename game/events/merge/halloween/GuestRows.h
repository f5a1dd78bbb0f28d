#pragma once

#include "engine/core/Fields.h"

#include <string>
#include <vector>

// The rows of the tables that only the three guests have.

// Something that can be sewn for a guest.
struct DRCharacterDecorateItem {
    static constexpr const char* File = "CharacterDecorateItem";
    int Id = 0;
    int Belong = 0;                 // the guest, from 1
    std::vector<int> RequiredItems; // come before it; 0: nothing does
    int Cost = 0;                   // in thread
    std::string UnlockIcon;
    std::string Audio;

    int Piece() const { return Id % 100; } // of the guest's outfit, from 1

    FIELDS(DRCharacterDecorateItem, void, Id, Belong, RequiredItems, Cost, UnlockIcon, Audio)
};

// What a guest says when tapped, from one number of sewn pieces to another.
struct DRCharacterDialogue {
    static constexpr const char* File = "CharacterDialogue";
    int Id = 0;
    std::string Dialogue;
    int Chapter = 0; // the guest, from 1
    int BuildScheduleStart = 0, BuildScheduleEnd = 0;
    std::string SoundEffect;

    FIELDS(DRCharacterDialogue, void, Id, Dialogue, Chapter, BuildScheduleStart, BuildScheduleEnd, SoundEffect)
};

// A line of the story that is told when so many pieces have been sewn.
struct DRCharacterHelp {
    static constexpr const char* File = "CharacterHelp";
    int Id = 0;
    std::string Avatar;
    std::string Name;
    std::string Dialogue;
    int BuildSchedule = 0;
    std::string SoundEffect;

    FIELDS(DRCharacterHelp, void, Id, Avatar, Name, Dialogue, BuildSchedule, SoundEffect)
};

// The thread that comes with a merge, by what was made.
struct DRMergeAdditionalToken {
    static constexpr const char* File = "MergeAdditionalOutput_Token";
    int Id = 0;
    int Num = 0;
    int Count = 0; // balls that are seen to fly

    FIELDS(DRMergeAdditionalToken, void, Id, Num, Count)
};
