#pragma once

#include "engine/core/Fields.h"
#include "game/framework/TotalItemData.h"

#include <map>
#include <string>
#include <vector>

// All that a player would miss: how far they are, what they own, what they have restored. For whoever wants to know
// whether something was lost or came twice.
struct Belongings {
    int level = 0;
    std::map<std::string, int> items; // with those that still wait to be shown
    std::vector<int> things;          // of the home
    std::vector<int> scenes;
    std::vector<int> tiles;

    bool operator==(const Belongings&) const = default;

    static Belongings OfPlayer();
    std::string ToText() const;
    int CountOf(TotalItemType item) const;
    // Those that the won levels have paid, less those that the restored things have cost.
    int StarsEarned() const;

    FIELDS(Belongings, void, level, items, things, scenes, tiles)
};
