/*
 * Names the two special tile kinds and filters them out of counts or lists. The filters take their
 * argument by value, so the caller's own data stays whole.
 */
#pragma once

#include <map>
#include <vector>

// Tiles that the difficulty neither gives nor takes away.
struct DdaConstants {
    static constexpr int GoldTileID = 99;
    static constexpr int KeyTileID = 999;

    static constexpr bool IsSpecialTile(int tileID) { return tileID == GoldTileID || tileID == KeyTileID; }
    static std::map<int, int> FilterNonSpecial(std::map<int, int> counts)
    {
        std::erase_if(counts, [](const auto& entry) { return IsSpecialTile(entry.first); });
        return counts;
    }
    static std::vector<int> FilterNonSpecial(std::vector<int> ids)
    {
        std::erase_if(ids, IsSpecialTile);
        return ids;
    }
};
