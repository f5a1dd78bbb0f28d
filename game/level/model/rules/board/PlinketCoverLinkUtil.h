/*
 * Adds cover links between tiles, each place at most once in a list. Each function writes one side
 * only, so a pair needs both calls, as in TileMap::Put.
 */
#pragma once

#include "game/level/model/rules/board/TileItem.h"

#include <algorithm>

// Notes once which tile covers which.
namespace PlinketCoverLinkUtil {

inline void AddLink(std::vector<TilePlace>& links, TilePlace place)
{
    if (std::find(links.begin(), links.end(), place) == links.end())
        links.push_back(place);
}
inline void AddBeCoverIndexLink(TileItem& tile, TilePlace upper)
{
    AddLink(tile.Data.BeCoverIndexs, upper);
}
inline void AddCoverIndexLink(TileItem& tile, TilePlace lower)
{
    AddLink(tile.Data.CoverIndexs, lower);
}

} // namespace PlinketCoverLinkUtil
