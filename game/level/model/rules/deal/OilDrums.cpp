/*
 * Collects the covered tiles without an attachment, shuffles them and marks the first addNum; a
 * count of zero or less marks none, and one too high marks them all.
 */
#include "game/level/model/rules/deal/OilDrums.h"

#include "game/level/model/rules/board/BoardGeometry.h"

void PlinketUtil::AddOilDrumAttachItem(Plinket_LevelData& level, int addNum, Random& random)
{
    std::vector<TileInfo*> candidates;
    level.EachTile([&](int layer, int cell, TileInfo& tile) {
        if (tile.AttachID == Attach::None && IsBeCover(layer, cell, level))
            candidates.push_back(&tile);
    });
    random.Shuffle(candidates);
    for (int i = 0; i < std::min(addNum, static_cast<int>(candidates.size())); ++i)
        candidates[static_cast<size_t>(i)]->AttachID = Attach::OilDrum;
}
