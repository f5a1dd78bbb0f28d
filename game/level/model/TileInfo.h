#pragma once

#include <string>
#include <string_view>

// A tile as a level file keeps it: its kind, and what is attached to it, such as ice or glue. A level holds them by
// layer and by cell: {"0": {"17": "3", "18": "5_2"}}.
struct TileInfo {
    int TileID = 0;
    int AttachID = 0; // 0: nothing
    bool IsDdaRoadblockTile = false;

    std::string ToText() const;
    bool SetText(std::string_view text);
};
