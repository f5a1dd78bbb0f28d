#pragma once

#include "game/events/merge/data/MergeRows.h"
#include "game/events/merge/scrolling/board/DRScrollingBoard.h"

class MergeTables;

// What lies where on a board that goes on for ever. Layers count from the bottom, beginning with 0. After the last one
// of the table some come again, each time with clouds of their own.
class BoardLayoutProvider {
public:
    explicit BoardLayoutProvider(const MergeTables& tables);

    const DRScrollingBoard& Board() const { return board; }
    std::vector<BoardCell> GetLayer(int layer) const;
    BoardCell GetCell(int layer, int col) const; // empty where the table has none

private:
    int DeepestLayer() const { return map->empty() ? -1 : map->back().Id; }

    DRScrollingBoard board;
    const std::vector<DRPropDistributedMap>* map; // of the theme, layer by layer
    int cycleCloudCount = 0;
};
