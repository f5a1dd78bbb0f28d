#pragma once

#include "game/events/merge/board/PropSavedData.h"

#include <string>
#include <vector>

// A prop as the saved board names it: "2#3#10102#0#ID|10102" lies in row 2, column 3, with nothing on it.
struct SavedProp {
    int Row = 0, Col = 0;
    int PropId = 0;
    int AttachmentId = 0;
    PropSavedData Data;

    static std::vector<SavedProp> ReadAll(const std::string& board); // what cannot be read is left out
};
