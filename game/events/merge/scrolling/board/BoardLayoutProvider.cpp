#include "game/events/merge/scrolling/board/BoardLayoutProvider.h"

#include "game/data/tables/Rows.h"
#include "game/events/merge/data/MergeTables.h"

#include <set>

BoardLayoutProvider::BoardLayoutProvider(const MergeTables& tables) : map(&tables.Get<DRPropDistributedMap>().Rows)
{
    if (const auto* row =
            FindRow(MergeTables::Common<DRScrollingBoard>().Rows, &DRScrollingBoard::Theme, tables.Theme()))
        board = *row;
    std::set<int> clouds;
    for (const DRPropDistributedMap& layer : *map)
        for (const BoardCell& cell : layer.Cells)
            if (board.CycleStartLayer <= layer.Id && layer.Id <= board.CycleEndLayer && cell.CloudId > 0)
                clouds.insert(cell.CloudId);
    cycleCloudCount = static_cast<int>(clouds.size());
}

std::vector<BoardCell> BoardLayoutProvider::GetLayer(int layer) const
{
    const int length = board.CycleEndLayer - board.CycleStartLayer + 1;
    const int beyond = layer - DeepestLayer() - 1;
    const int round = beyond < 0 || length < 1 ? 0 : beyond / length + 1;
    const DRPropDistributedMap* row =
        FindRow(*map, &DRPropDistributedMap::Id, round ? board.CycleStartLayer + beyond % length : layer);
    std::vector<BoardCell> cells = row ? row->Cells : std::vector<BoardCell>();
    for (BoardCell& cell : cells)
        if (cell.CloudId > 0)
            cell.CloudId += round * cycleCloudCount;
    return cells;
}

BoardCell BoardLayoutProvider::GetCell(int layer, int col) const
{
    const std::vector<BoardCell> cells = GetLayer(layer);
    const auto place = static_cast<size_t>(col);
    return place < cells.size() ? cells[place] : BoardCell();
}
